#include "user_physical_game.h"

#include "data/database.h"
#include "data/user_game_data.h"
#include "kit/audio_manager.h"
#include "match/board_modifiers.h"
#include "match/game_state_manager.h"
#include "solo/free_solo_game.h"
#include "solo/score_threshold_controller.h"
#include "solo/solo_game_end.h"
#include "tournaments/tournaments_manager.h"

static constexpr double resultDelay = 2; // seconds
static constexpr double climbDelay = 2; // the total has counted past the rival's by then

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
    if (played.finished) bookSoloRewards(game, played.rewards, played.piggy);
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
    .wait = Wait::Block,
    .tellsLoss = false,
} };

std::shared_ptr<ModifiedSheet> ToldSheet::on(const GameBoard& board) const
{
    return std::make_shared<ModifiedSheet>(board, prepareScores(scores).value_or(std::vector<int>()), modifiers);
}

UserPhysicalGame::UserPhysicalGame(Game& game, const PhysicalGameData& ladder, const LadderStart& start)
    : ServerRolledGame(game, { .handler = "PhysicalTournamentHandler" })
    , m_ladder(ladder)
    , m_sheet(start.own.on(ladder.gameBoard))
{
    id = start.own.id;
    gameData = the<Database>().get<GameDataManager>().get(ladder.gameDataId).value_or(GameData());
    traits = { .boardView = "Solo/SoloBoard",
        .tournament = TournamentType::Physical,
        .quits = true,
        .allowsChallenge = false,
        .spendingSource = ResourceSource::PrizeLadder };
    const auto* tournament
        = ladder.tournamentId ? the<TournamentsManager>().getTournamentControllerById(*ladder.tournamentId) : nullptr;
    traits.forClan = tournament && tournament->isClanTournament();
    currentRound = read<Round>(start.own.round).value_or(Round());
    playerSheet = m_sheet;
    currencyRuleIndexes = start.own.currencyRuleIndexes;
    opens = !start.isFake; // also a game that goes on: its rival may be another
    setGoal(start.goal);
    if (start.isFree) playAgainstTarget(*this, TournamentType::Physical);
    m_goalScore = traits.standIn ? traits.standIn->score : opponentSheet->total();
    the<BoardModifiers>().showPlayer(*m_sheet);
    the<ScoreThresholdController>().init(*this);
    if (m_ladder.tournamentId > 0) stopWithTournament(*this, *m_ladder.tournamentId);
    connect(&the<ScoreThresholdController>(), &ScoreThresholdController::surrendered, this, [this] { quit(); });
}

void UserPhysicalGame::init()
{
    emit turnBegan();
    if (m_ladder.tournamentId > 0) the<ScoreThresholdController>().explainTarget(*m_ladder.tournamentId);
}

void UserPhysicalGame::refresh()
{
    the<PhysicalGameManager>().refresh(m_ladder.tournamentId);
}

void UserPhysicalGame::setGoal(const LadderGoal& goal)
{
    const auto sheet = goal.sheet.on(m_ladder.gameBoard);
    opponent = goal;
    opponentSheet = sheet;
    the<BoardModifiers>().showOpponent(*sheet);
}

Routine UserPhysicalGame::play(int ruleIndex, int score)
{
    const int achieved = m_sheet->total() > m_goalScore ? m_sheet->total() : -1;
    const auto request = keys().put("index", ruleIndex).put("score", score).put("achieved_goal_score", achieved);
    const auto played = co_await ask(game(), ladderPlayCommand, request);
    const bool isEndKnown = played && played->finished;
    if (!isEndKnown && !played.restarts
        && m_sheet->openCells() == 0) { // to ask for a game that has ended would buy a new one
        the<GameStateManager>().leaveWith("move_unanswered", false);
        co_return;
    }
    if (!played) co_return recover(played);

    currentRound = played->round.value_or(currentRound.next());
    m_sheet->scatterBubble(played->bubblePopResult);
    the<BoardModifiers>().follow(m_sheet);
    if (played->nextGoal && !traits.isFree) m_goalScore = played->nextGoal->sheet.on(m_ladder.gameBoard)->total();
    if ((played->nextGoal || played->sameNextGoal) && !traits.isFree) climb(played->nextGoal, played->sameNextGoal);
    if (played->finished)
        showEnd({ .finalScore = played->finalScore,
                    .highScore = played->lastHighScore,
                    .rewards = RewardData::initRewards(played->rewards),
                    .tournamentFinished = played->tournamentFinished },
            played->showAd);
    else
        emit turnBegan();
}

Routine UserPhysicalGame::climb(std::optional<LadderGoal> goal, bool isLast)
{
    co_await seconds(climbDelay);
    if (goal) {
        setGoal(*goal);
        emit opponentChanged();
        the<AudioManager>().play("SectionBonus");
    }
    emit the<ScoreThresholdController>().announced(isLast ? "change_opponent_title_02" : "change_opponent_title");
}

Routine UserPhysicalGame::quit()
{
    const auto end = co_await ask(game(), ladderQuitCommand);
    if (end)
        showEnd({ .finalScore = end->finalScore, .tournamentFinished = end.reply.has("error"), .giveUp = true });
    else if (!end.restarts)
        the<GameStateManager>().leaveWith("move_unanswered", false);
}

void UserPhysicalGame::showEnd(PhysicalTournamentResult::End end, bool showAd)
{
    end.tournamentId = m_ladder.tournamentId.value_or(-1);
    endSoloGame(*this, resultDelay, end, showAd);
}
