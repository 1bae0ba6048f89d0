#include "user_physical_game.h"

#include "data/reward_conversion.h"
#include "data/user_game_data.h"
#include "match/board_modifiers.h"
#include "match/match_end.h"

static constexpr double resultDelay = 2; // seconds

namespace {

struct LadderRoundPlayed {
    bool finished = false, tournamentFinished = false, sameNextGoal = false, showAd = false;
    int finalScore = 0, lastHighScore = -1;
    std::vector<int> bubblePopResult;
    ServerObjectArray rewards;
    std::optional<Round> round;
    std::optional<LadderGoal> nextGoal;
    std::optional<PiggyCurrent> piggy;

    template <class Fields> void fields(Fields& field)
    {
        field(required("finished"), finished);
        field("final_score", finalScore);
        field("bubble_pop_result", bubblePopResult);
        field("round", round);
        field("next_goal", nextGoal);
        field("same_next_goal", sameNextGoal);
        field("rewards", rewards);
        field("last_high_score", lastHighScore);
        field("tournament_finished", tournamentFinished);
        field("show_ad", showAd);
        field("piggy_current", piggy);
    }
};

/** Its error refuses nothing: it says that the tournament is over. */
struct LadderQuit {
    int finalScore = 0;

    template <class Fields> void fields(Fields& field) { field(required("final_score"), finalScore); }
};

}

static void bookLadderRewards(Game& game, const LadderRoundPlayed& played, const ServerObjectMap&)
{
    if (played.finished) bookMatchEnd(game, toChanges(game, played.rewards), played.piggy);
}

static const Command<LadderRoundPlayed> ladderPlayCommand {
    {
        .handler = "PhysicalTournamentHandler",
        .name = "PlayRound",
        .test = ErrorTest::NoneOrAbsent,
        .errorPrefix = "play_round_error:",
        .wait = Wait::Block,
        .tellsLoss = false,
        .pays = true,
    },
    bookLadderRewards,
};
static const Command<LadderQuit> ladderQuitCommand { {
    .handler = "PhysicalTournamentHandler",
    .name = "PHT_QuitGame",
    .test = ErrorTest::NoTest,
    .sendsUserId = true,
    .wait = Wait::Indicator,
    .tellsLoss = false,
} };

std::shared_ptr<ModifiedSheet> ToldSheet::on(const GameBoard& board) const
{
    return std::make_shared<ModifiedSheet>(board, prepareScores(scores).value_or(std::vector<int>()), modifiers);
}

UserPhysicalGame::UserPhysicalGame(Game& game, const PhysicalGameData& ladder, const LadderStart& start)
    : SoloGame(game, { .handler = "PhysicalTournamentHandler" })
    , m_sheet(start.own.sheet.on(ladder.gameBoard))
{
    traits = { .boardView = "Solo/SoloBoard",
        .tournament = TournamentType::Physical,
        .allowsChallenge = false,
        .isFree = start.isFree,
        .spendingSource = ResourceSource::PrizeLadder };
    begin({ ladder.gameDataId, start.isFree ? std::nullopt : ladder.tournamentId, start.own, m_sheet, rivalOf(start.goal) });
    opens = !start.isFake; // also a game that goes on: its rival may be another

    auto& modifiers = the<BoardModifiers>();
    modifiers.showPlayer(*m_sheet);
    modifiers.showOpponent(m_rivalSheet ? *m_rivalSheet : ModifiedSheet(ladder.gameBoard, {}, {}));
    connect(this, &BaseUserGame::opponentChanged, this, [this, &modifiers] { modifiers.showOpponent(*m_rivalSheet); });
}

/** A free game is played against the board's target alone. */
std::optional<SoloRival> UserPhysicalGame::rivalOf(const std::optional<LadderGoal>& goal)
{
    if (!goal || traits.isFree) return {};
    m_rivalSheet = goal->sheet.on(m_sheet->board());
    return SoloRival { *goal, m_rivalSheet };
}

void UserPhysicalGame::refresh()
{
    the<PhysicalGameManager>().refresh(tournamentId());
}

Routine UserPhysicalGame::play(int ruleIndex, int score)
{
    const int achieved = m_sheet->total() > goalScore() ? m_sheet->total() : -1;
    const auto request = keys().put("index", ruleIndex).put("score", score).put("achieved_goal_score", achieved);
    const auto played = co_await ask(game(), ladderPlayCommand, request);
    if (!played || (!played->finished && m_sheet->openCells() == 0)) co_return recover(played);

    currentRound = played->round.value_or(currentRound.next());
    m_sheet->scatterBubble(played->bubblePopResult);
    the<BoardModifiers>().follow(m_sheet);
    changeRival(rivalOf(played->nextGoal), played->sameNextGoal);
    if (played->finished)
        finish(resultDelay,
            { .finalScore = played->finalScore,
                .highScore = played->lastHighScore,
                .rewards = RewardData::initRewards(played->rewards),
                .tournamentFinished = played->tournamentFinished },
            played->showAd);
    else
        emit turnBegan();
}

Routine UserPhysicalGame::surrender()
{
    const auto end = co_await ask(game(), ladderQuitCommand);
    if (end)
        finish(resultDelay, { .finalScore = end->finalScore, .tournamentFinished = end.reply.has("error"), .giveUp = true });
    else if (!end.restarts)
        leave();
}
