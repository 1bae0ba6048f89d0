#include "normal_user_game.h"

#include "data/database.h"
#include "data/lookup.h"
#include "data/reward_conversion.h"
#include "data/user_game_data.h"
#include "engine/input_blocker.h"
#include "game_actions.h"
#include "kit/dialog_manager.h"
#include "leaderboard/premier_league.h"
#include "link/analytics.h"
#include "link/user_request_handler.h"
#include "match/match_end.h"
#include "normal_match_games.h"
#include "rules/score_sheet.h"
#include "tournaments/tournament_games.h"
#include "user_normal_games.h"

static constexpr double passingDelay = 1; // seconds
static constexpr double finishedDelay = 5;
static constexpr double expiredDelay = 4;

// ---- what the server says

/** All that is told of a game that has expired is its rewards. */
struct GameEnd {
    ServerObjectArray rewards;
    QString result;
    int score = 0;
    int opponentScore = 0;
    std::optional<PiggyCurrent> piggy;

    template <class Fields> void fields(Fields& field)
    {
        field("rewards", rewards);
        field("result", result);
        field("score", score);
        field("opp_score", opponentScore);
        field("piggy_current", piggy);
    }
};

namespace {

/** Its reply has no error to test: one without a result is none. */
struct GameFinished : GameEnd {
    template <class Fields> void fields(Fields& field)
    {
        GameEnd::fields(field);
        field(required("result"), result);
    }
};

struct RoundPlayed : GameEnd {
    bool finished = false;
    std::optional<Round> nextRound;

    template <class Fields> void fields(Fields& field)
    {
        field(required("finished"), finished);
        if (finished) GameEnd::fields(field);
        field("next_round", nextRound);
    }
};

}

template <class End> static void bookRewards(Game& game, const End& end, const ServerObjectMap&)
{
    bookMatchEnd(game, toChanges(game, end.rewards), end.piggy);
}

static const Command<RoundPlayed> playRoundCommand { { .handler = "GameActions",
                                                         .name = "PlayRound",
                                                         .test = ErrorTest::NoneOrAbsent,
                                                         .errorPrefix = "play_round_error:",
                                                         .otherwise = Unexpected::Tell,
                                                         .wait = Wait::Block,
                                                         .tellsLoss = false,
                                                         .pays = true },
    bookRewards<RoundPlayed> };
static const Command<GameFinished> finishGameCommand { { .handler = "GameActions",
                                                           .name = "NORMAL_FinishGame",
                                                           .test = ErrorTest::NoTest,
                                                           .sendsUserId = true,
                                                           .wait = Wait::Block,
                                                           .tellsLoss = false,
                                                           .pays = true },
    bookRewards<GameFinished> };
static const Command<GameEnd> expiredViewCommand { { .handler = "GameActions",
                                                       .name = "NORMAL_ExpiredView",
                                                       .errorPrefix = "expired_view_error:",
                                                       .sendsUserId = true,
                                                       .wait = Wait::Block,
                                                       .tellsLoss = false,
                                                       .pays = true },
    bookRewards<GameEnd> };

// ---- the match

NormalUserGame::NormalUserGame(
    Game& game, const UserNormalGame& record, const UserProfileData& opponent, const NormalUserGame* before)
    : ServerRolledGame(game, { .handler = "GameActions" })
    , m_record(record)
    , m_terms(the<Database>().get<NormalGamesManager>().get(record.gameType).value_or(NormalGameData()))
{
    id = record.id;
    gameData = the<Database>().get<GameDataManager>().get(m_terms.gameDataId).value_or(GameData());
    traits = { .footerView = "Online/GamesPanel", .spendingPrefix = name() + '_' };
    traits.origin = { ResourceSource::Game, name() };
    traits.booster = the<PremierLeague>().cardOf(record.playerScoreBooster);
    this->opponent = opponent;
    currentRound = record.currentRound.value_or(Round());
    playerSheet = std::make_shared<ScoreSheet>(m_terms.gameBoard, record.myScores);
    opponentSheet = std::make_shared<ScoreSheet>(m_terms.gameBoard, record.opponentScores);
    opponentLastRule = record.lastRulePlayed;
    currencyRuleIndexes = record.currencyRuleIndexes;

    const bool isOver = record.expired || record.isFinished();
    opens = !isOver && !playerSheet->hasPlayed();

    const int last = opponentLastRule;
    const bool isOnBoard = last >= 0 && size_t(last) < opponentSheet->stored().size();
    const bool isNews = !before || before->opponentSheet->canPlay(last);
    if (isOnBoard && isNews && (isOver || record.isMyTurn()) && !opponentSheet->canPlay(last)) {
        m_unseenMove = { last, record.lastRoll, record.opponentScores[size_t(last)], opponentSheet->hasExtraQuorvo(last) };
        opponentSheet->play(last, Sheet::notPlayed, false);
    }
}

void NormalUserGame::init()
{
    if (m_record.isFinished())
        finishGame();
    else if (m_record.expired)
        viewExpired();
    else if (m_record.isMyTurn())
        emit turnBegan();
    else
        passTurn(0);
    if (m_unseenMove) emit opponentMoved(*m_unseenMove);
}

void NormalUserGame::refresh()
{
    the<GameActions>().resumeGame(id);
}

void NormalUserGame::passTurn(double delay)
{
    emit turnPassed(delay);
    connect(&the<UserGameData>(), &UserGameData::changed, this, &NormalUserGame::followList);
    the<NormalMatchGames>().requestGamesList();
}

Routine NormalUserGame::play(int ruleIndex, int score)
{
    const auto request = keys().put("rule_index", ruleIndex).put("score", score);
    const auto played = co_await ask(game(), playRoundCommand, request);
    const bool isLast = isItMyTurn(playerSheet->stored(), m_record.opponentScores, m_record.firstUser) == GameTurn::Finished;
    if (isLast && played.lost() && !played.restarts) {
        findTheEnd(played);
        co_return;
    }
    if (!played) co_return recover(played);

    currentRound = played->nextRound.value_or(currentRound.next());
    if (played->finished) co_return onFinished(*played);
    passTurn(passingDelay);
}

/** Not every server sends a push when the opponent has played: a list of games tells, too. */
void NormalUserGame::followList()
{
    const auto listed = findBy(the<UserNormalGames>().games(), &UserNormalGame::id, id);
    const bool hasGoneOn = listed && (listed->isMyTurn() || listed->isFinished());
    if (hasGoneOn && the<GameActions>().isWatched(id)) refresh();
}

// ---- its end

/**
 * The reply to the last play of the game is lost. If that play has arrived, the game can't be asked for any more: then the
 * two sheets tell the result. What was won has come with the home data, and isn't shown.
 */
Routine NormalUserGame::findTheEnd(RequestEnd lost)
{
    const InputBlock block = the<InputBlocker>().block(this, "the end of the game is looked for", InputBlocker::noLimit);
    const auto list = co_await the<UserRequestHandler>().getUserActiveGames();
    const auto listed = findBy(the<UserNormalGames>().games(), &UserNormalGame::id, id);
    if (list.restarts) co_return;
    if (!list || (listed && !listed->isFinished())) co_return recover(lost);

    onFinished(endOnTheSheets());
}

GameEnd NormalUserGame::endOnTheSheets() const
{
    GameEnd end;
    end.score = playerSheet->total();
    end.opponentScore = ScoreSheet(m_terms.gameBoard, m_record.opponentScores).total();
    end.result = end.score > end.opponentScore ? "win" : end.score < end.opponentScore ? "lose" : "draw";
    return end;
}

Routine NormalUserGame::finishGame()
{
    emit closed();
    const auto request = ServerObjectMap().put("id", id);
    const auto end = co_await ask(game(), finishGameCommand, request);
    if (end)
        onFinished(*end);
    else if (!end.restarts)
        onFinished(endOnTheSheets()); // the server may have forgotten the game
}

Routine NormalUserGame::viewExpired()
{
    emit closed();
    const auto request = ServerObjectMap().put("id", id);
    const auto end = co_await ask(game(), expiredViewCommand, request);
    if (!end.restarts) onExpired(*end); // where that is lost, only the rewards aren't shown
}

void NormalUserGame::onFinished(const GameEnd& end)
{
    the<Analytics>().desingEvent("Game:" + name() + ":Finished", end.score);
    MatchResult::End shown { .result = MatchResult::resultOf(end.result),
        .score = end.score,
        .opponentScore = end.opponentScore,
        .rewards = toChanges(game(), end.rewards) };
    if (opponent.isGameCharacter())
        the<Analytics>().tutorial8Compeleted("MatchFinished" + QString::number(std::ceil(opponent.id / 10.0)));
    else
        shown.rematch = [&actions = the<GameActions>(), id = opponent.id] { actions.challenge(id); };
    showEnd(finishedDelay, shown);
}

/** Whoever let the time run out has lost, and pays a penalty. Only a challenge that was never taken up harms nobody. */
void NormalUserGame::onExpired(const GameEnd& end)
{
    the<Analytics>().desingEvent("Game:" + name() + ":Expired");
    const bool isMine = m_record.isMyTurn();
    const ScoreSheet theirs(m_terms.gameBoard, m_record.opponentScores);
    MatchResult::End shown { .rewards = toChanges(game(), end.rewards),
        .expired = isMine ? MatchResult::Me : MatchResult::Opponent };
    if (m_record.gameType == NormalGameType::Normal || (playerSheet->hasPlayed() && theirs.hasPlayed())) {
        shown.result = isMine ? MatchResult::Lose : MatchResult::Win;
        shown.score = isMine ? -m_terms.expirationPenalty : playerSheet->total();
        shown.opponentScore = isMine ? theirs.total() : -m_terms.expirationPenalty;
    }
    showEnd(expiredDelay, shown);
}

void NormalUserGame::showEnd(double delay, MatchResult::End end)
{
    end.opponent = opponent;
    end.booster = traits.booster;
    const auto& league = the<PremierLeague>();
    league.report(m_record.playerScoreBooster, "FinishedGame");
    if (league.canJoin()) the<TournamentGames>().currentTournamentId = league.tournamentController()->data().id;
    end.origin = traits.origin;
    the<UserNormalGames>().forget(id);
    emit ended(delay, [this, end] { MatchResult::show(game(), end); });
}
