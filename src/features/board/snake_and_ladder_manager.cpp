/*
 * Keeps the event's catalogue from the login and answers questions about it. init() reads the
 * lists and drops what wouldn't fit a board, so that later code can use a cell's index without
 * checking it again. The lookups start from tournamentId, which selects the game, whose id selects
 * the boards, whose ids select the cells. takenCells is shared state that
 * SnakeAndLadderRequestHandler fills and canTakeCell() searches.
 */
#include "snake_and_ladder_manager.h"

#include "data/database.h"
#include "data/lookup.h"
#include "data/resource_manager.h"
#include "tournaments/tournaments_manager.h"

Q_LOGGING_CATEGORY(boardLog, "brisundal.board", QtWarningMsg)

static constexpr int longestSide = 16, mostPlayers = 50;

void SnakeAndLadderManager::init(const ServerObjectMap& catalogue)
{
    m_games = readEach<Snakes::Game>(catalogue, "games");
    if (catalogue.has("unfinished_games")) m_activeUserGames = readEach<Snakes::Game>(catalogue, "unfinished_games");
    m_boards = readEach<Snakes::Board>(catalogue, "boards");
    m_cells = readEach<Snakes::Cell>(catalogue, "cells");
    // Games go before cells, because fitsItsBoard() looks for the game among those that are left:
    // a game with a side of 17 is dropped, and its cells follow.
    std::erase_if(m_games, [](const Snakes::Game& it) {
        return it.size < 1 || it.size > longestSide || it.userLimit > mostPlayers || it.rollCost < 0;
    });
    std::erase_if(m_cells, [this](const Snakes::Cell& it) { return !fitsItsBoard(it); });
}

// A cell needs a known board and that board's game. Snakes and ladders must have both ends on the
// board as well, since the piece is moved between them.
bool SnakeAndLadderManager::fitsItsBoard(const Snakes::Cell& cell) const
{
    const auto board = findBy(m_boards, &Snakes::Board::id, cell.boardId);
    const auto game = board ? findBy(m_games, &Snakes::Game::id, board->gameId) : std::nullopt;
    const auto fits = [&game](int index) { return index >= 0 && index <= game->lastCell(); };
    // `fits` reads through `game`, so the test for an absent game has to stand before its first
    // call.
    if (!game || !fits(cell.index)) return false;
    if (cell.type == Snakes::CellTypeEnm::snake) return fits(cell.snakeHead) && fits(cell.snakeBottom);
    return cell.type != Snakes::CellTypeEnm::ladder || (fits(cell.ladderHead) && fits(cell.ladderBottom));
}

std::optional<Snakes::Game> SnakeAndLadderManager::getGame() const
{
    return findBy(m_games, &Snakes::Game::tournamentId, tournamentId);
}

std::vector<Snakes::Board> SnakeAndLadderManager::getBoards() const
{
    std::vector<Snakes::Board> boards = m_boards;
    // The game is looked up once, for the whole pass. Without one every board is erased, and the
    // list comes back empty.
    std::erase_if(boards, [game = getGame()](const Snakes::Board& it) { return !game || it.gameId != game->id; });
    std::ranges::stable_sort(boards, {}, &Snakes::Board::index);
    return boards;
}

std::vector<Snakes::Cell> SnakeAndLadderManager::getBoardCells(int boardId) const
{
    std::vector<Snakes::Cell> cells;
    std::ranges::copy_if(m_cells, std::back_inserter(cells), [=](const Snakes::Cell& it) { return it.boardId == boardId; });
    return cells;
}

std::optional<Snakes::Cell> SnakeAndLadderManager::getCell(int boardId, int index) const
{
    // An index alone doesn't tell the board, so the cells are narrowed to one board first.
    return findBy(getBoardCells(boardId), &Snakes::Cell::index, index);
}

/** Read by its title: a whole reward object would lose the event's own tokens, which are a mixed resource. */
std::optional<ResourceChange> SnakeAndLadderManager::rewardOf(const Snakes::Cell& cell) const
{
    // An empty reward has no first key to read. Of several keys, the first alone counts.
    if (cell.reward.isEmpty()) return {};
    const QString title = cell.reward.keys().first();
    const auto value = read<int>(cell.reward.record(), title);
    return value ? m_game.the<Database>().get<ResourceManager>().newChange(title, *value) : std::nullopt;
}

bool SnakeAndLadderManager::hasPlayedGame(int tournament) const
{
    return std::ranges::count(m_activeUserGames, tournament, &Snakes::Game::tournamentId);
}

bool SnakeAndLadderManager::canTakeCell(int cellId, int userId) const
{
    // The list holds the cells of all players, so the cell's id isn't enough: one that a rival has
    // taken gives false.
    return std::ranges::any_of(
        takenCells, [=](const Snakes::UserCell& it) { return it.id == cellId && it.userId == userId; });
}

std::vector<TournamentController*> SnakeAndLadderManager::snakeAndLadderTournaments() const
{
    auto found = m_game.the<TournamentsManager>().getAllControllers();
    std::erase_if(
        found, [](const auto* it) { return it->gameType() != GameType::SnakeAndLadder || !it->isInActiveStates(); });
    // Sorted by id, so the order doesn't depend on how the controllers are kept.
    std::ranges::sort(found, {}, [](const auto* it) { return it->data().id; });
    return found;
}
