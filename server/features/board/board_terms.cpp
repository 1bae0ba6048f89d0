#include "board_terms.h"

#include "server/core/configuration.h"

const LaidCell* LaidBoard::cellAt(int index) const
{
    const auto cell = std::ranges::find(cells, index, &LaidCell::index);
    return cell == cells.end() ? nullptr : &*cell;
}

const BoardTerms& BoardTerms::get()
{
    static const BoardTerms terms = read<BoardTerms>(serverFile("board/boards")).value();
    return terms;
}

ServerObjectMap BoardTerms::gameOf(int tournament) const
{
    auto game = ServerObjectMap().put("id", tournament).put("tournament_id", tournament).put("roll_cost", rollCost);
    return game.put("size", size).put("user_limit", userLimit).put("board_count", int(boards.size()));
}

static ServerObjectMap toldCell(const LaidCell& cell, int boardId)
{
    auto told = ServerObjectMap().put("id", BoardTerms::cellId(boardId, cell.index)).put("board_id", boardId);
    told.put("type", int(cell.type)).put("index", cell.index).put("score", cell.score);
    if (cell.type == LaidCell::Type::snake) told.put("snake_head", cell.index).put("snake_bottom", cell.to);
    if (cell.type == LaidCell::Type::ladder) told.put("ladder_bottom", cell.index).put("ladder_head", cell.to);
    if (cell.type == LaidCell::Type::reward) told.put("reward", cell.reward);
    return told;
}

ServerObjectMap BoardTerms::catalogue(const std::vector<int>& tournaments) const
{
    ServerObjectArray games, allBoards, cells;
    for (const int tournament : tournaments) {
        games.add(gameOf(tournament));
        for (int index = 0; const LaidBoard& board : boards) {
            const int id = boardId(tournament, index);
            auto told = ServerObjectMap().put("id", id).put("game_id", tournament).put("index", index++);
            allBoards.add(told.put("size", size).put("final_score", board.finalScore));
            for (const LaidCell& cell : board.cells)
                cells.add(toldCell(cell, id));
        }
    }
    return ServerObjectMap().put("games", games).put("boards", allBoards).put("cells", cells);
}
