#include "board_match.h"

#include "board_terms.h"

bool BoardSeat::hasFinished() const
{
    return board + 1 == int(BoardTerms::get().boards.size()) && position == BoardTerms::get().lastCell();
}

BoardSeat* BoardMatch::seatOf(int player)
{
    const auto seat = std::ranges::find(seats, player, &BoardSeat::player);
    return seat == seats.end() ? nullptr : &*seat;
}

/** Snakes and ladders count every time, prizes and stars only for who comes first. */
void BoardMatch::move(BoardSeat& seat, int die, ServerObjectMap& result, ServerRewards& rewards)
{
    const LaidBoard& board = BoardTerms::get().boards[size_t(seat.board)];
    seat.position += die;
    if (seat.position == BoardTerms::get().lastCell()) seat.score += board.finalScore;
    const LaidCell* cell = board.cellAt(seat.position);
    if (!cell) return;

    if (cell->leadsAway()) {
        seat.position = cell->to;
    } else {
        const int boardId = BoardTerms::boardId(tournament, seat.board), cellId = BoardTerms::cellId(boardId, cell->index);
        if (std::ranges::count(taken, cellId, &TakenBoardCell::id)) return;
        taken.push_back({ cellId, seat.player, cell->index, boardId });
        result.put("earned_cell", write(taken.back()));
        std::ranges::copy(rewardsIn(cell->reward), std::back_inserter(rewards));
    }
    seat.score = std::max(0, seat.score + cell->score);
}

BoardMatch::Roll BoardMatch::roll(BoardSeat& seat, int first, int second, qint64 now)
{
    const int last = BoardTerms::get().lastCell();
    Roll roll;
    bool boardFinished = false;
    for (const auto& [key, die] : { std::pair("first_roll", first), std::pair("second_roll", second) }) {
        auto result = ServerObjectMap().put("dice_amount", die);
        const int before = seat.score;
        const bool moves = !boardFinished && seat.position + die <= last;
        if (moves) move(seat, die, result, roll.rewards);
        if (seat.score != before) seat.lastScoreUpdate = now;
        seat.canEarnReward |= seat.score > 0;
        const bool finishes = moves && seat.position == last;

        result.put("current_position", seat.position).put("current_board_id", BoardTerms::boardId(tournament, seat.board));
        result.put("current_score", seat.score).put("last_score_update", seat.score != before ? now : qint64(0));
        roll.results.put(key, result.put("can_earn_reward", seat.canEarnReward).put("is_next_board", finishes));

        boardFinished |= finishes;
        if (finishes && !seat.hasFinished()) {
            ++seat.board;
            seat.position = 0;
        }
    }
    seat.lastRoll = now;
    return roll;
}

std::vector<BoardSeat> BoardMatch::ranking() const
{
    std::vector<BoardSeat> ranked = seats;
    std::ranges::stable_sort(
        ranked, {}, [](const BoardSeat& it) { return std::tuple(!it.canEarnReward, -it.score, it.lastScoreUpdate); });
    return ranked;
}

ServerObjectMap BoardMatch::told(const BoardSeat& seat) const
{
    ServerObjectMap state = write(seat);
    state.remove("board");
    return state.put("id", seat.player).put("match_id", id).put("board_id", BoardTerms::boardId(tournament, seat.board));
}

BoardMatch* BoardMatches::find(int id)
{
    const auto match = std::ranges::find(matches, id, &BoardMatch::id);
    return match == matches.end() ? nullptr : &*match;
}

BoardMatch* BoardMatches::of(int player, int tournament)
{
    for (BoardMatch& match : matches)
        if (match.tournament == tournament && match.seatOf(player)) return &match;
    return nullptr;
}
