#include "game_actions.h"

#include "ads/ads.h"
#include "data/localization.h"
#include "data/main_tutorial_manager.h"
#include "data/profile_cache.h"
#include "data/resource_holdings.h"
#include "data/server_variables.h"
#include "data/user_data.h"
#include "data/user_game_data.h"
#include "kit/dialog_message.h"
#include "kit/loading.h"
#include "leaderboard/premier_league.h"
#include "link/analytics.h"
#include "link/service.h"
#include "link/user_request_handler.h"
#include "match/challenges.h"
#include "match/game_state_manager.h"
#include "match/match.h"
#include "normal_user_game.h"
#include "online_game_limitation_info.h"
#include "platform/notification_handler.h"
#include "purchases/shop.h"
#include "user_normal_games.h"

#include <QJsonDocument>

namespace {

/** The reply to a challenge, and to a rematch. */
struct ChallengeCreated {
    int userGameID = -1;

    template <class Fields> void fields(Fields& field) { field(required("userGameID"), userGameID); }
};

}

static void reportStart(Game& game, const ServerObjectMap&, const ServerObjectMap& request)
{
    game.the<Analytics>().desingEvent("Game:Normal:Started");
    if (request.has("booster_id")) game.the<PremierLeague>().report(request.get<int>("booster_id"), "StartGame");
}

static const Command<> findMatch {
    { .handler = "GameActions", .name = "NORMAL_FindMatch", .errorPrefix = "find_match_error:", .sendsUserId = true },
    reportStart
};
// Nothing is played meanwhile: the answer takes the place of the match that would hear what came of it
static const Command<> resumeMatch { { .handler = "GameActions",
    .name = "NORMAL_ResumeGame",
    .errorPrefix = "resume_game_error:",
    .expected = { "game_not_found" },
    .sendsUserId = true,
    .wait = Wait::Block,
    .tellsLoss = false } };
static const Command<ChallengeCreated> challengeFriend { { .handler = "GameActions",
    .name = "NORMAL_Challenge",
    .errorPrefix = "challenge_friend_error:",
    .expected = { "challenge_found", "user_challenge_disabled", "user_challenge_blocked" },
    .sendsUserId = true,
    .wait = Wait::Indicator } };
static const Command<ChallengeCreated> rematchOpponent { { .handler = "GameActions",
    .name = "NORMAL_Rematch",
    .errorPrefix = "rematch_error:",
    .sendsUserId = true,
    .wait = Wait::Indicator } };

GameActions::GameActions(Game& game)
    : Component(game)
{
    the<NotificationHandler>().on("Game", [this](const QString& d) { return receivePush(d); });
    connect(&the<UserNormalGames>(), &UserNormalGames::gameLimitReached, this,
        [this] { the<Ads>().requestAds(Ads::ExtraOnlineGame); });
    connect(&the<Loading>(), &Loading::sceneChanged, this, [this] {
        if (m_counting.running()) the<PremierLeague>().newGameStartCancel();
        m_counting.stop();
    });
}

void GameActions::newGame()
{
    if (!m_counting.running()) m_counting = countGames();
}

Routine GameActions::countGames()
{
    const int limit = the<ServerVariables>().getValue("max_open_games_count", 0);
    if (limit > 0 && !the<UserGameData>().isKnown() // the server would charge for one too many
        && !co_await the<UserRequestHandler>().getUserActiveGames(Wait::Indicator))
        co_return the<PremierLeague>().newGameStartCancel();
    if (limit > 0 && the<UserNormalGames>().gameCount() >= limit)
        paidGame(limit);
    else
        startNewGame(false, the<PremierLeague>().price());
}

Routine GameActions::paidGame(int limit)
{
    using Payment = OnlineGameLimitationInfo::Payment;
    const int cost = std::max(0, the<ServerVariables>().getValue("new_game_gem_cost_when_reached_max", 0));
    const auto* question
        = the<DialogManager>().spawnOnce<OnlineGameLimitationInfo>(DialogShowOption::OnTop, [=](auto& dialog) {
              dialog.limit = limit;
              dialog.cost = cost;
          });
    if (!question) co_return;
    const Payment payment = co_await question->answer();
    const auto report
        = [this](const QString& what) { the<Analytics>().desingEvent("Game:NewGame:LimitDialogShow:NewGame:" + what); };

    const Price::Sink entrance { Currency::gem, ResourceSource::Game, "Entrance" };
    Price price = the<PremierLeague>().price();
    if (payment == Payment::Ad) {
        report("AdWatched");
        startNewGame(true, price);
    } else if (payment == Payment::Gems && price.add(the<UserResourceManager>().gem, cost, entrance).isAffordable()) {
        report("Paid");
        startNewGame(false, price);
    } else {
        report(payment == Payment::Gems ? "NotEnoughGem" : "Close");
        the<PremierLeague>().newGameStartCancel();
        if (payment == Payment::Gems) the<Shop>().offerGems();
    }
}

void GameActions::startNewGame(bool paidWithAd, const Price& price)
{
    auto keys = ServerObjectMap().put("paid_with_ad", paidWithAd);
    if (const int booster = the<PremierLeague>().startNewGame(); booster >= 0) keys.put("booster_id", booster);
    the<GameStateManager>().enter([this, keys, price] { return open(ask(game(), findMatch, keys, price)); });
}

void GameActions::resumeGame(int id)
{
    const auto request = [this, id] { return open(ask(game(), resumeMatch, ServerObjectMap().put("id", id))); };
    if (isShowing(id))
        the<GameStateManager>().refresh(request);
    else
        the<GameStateManager>().enter(request);
}

bool GameActions::isShowing(int id) const
{
    const auto* shown = the<Match>().showing<NormalUserGame>();
    return shown && shown->id == id;
}

/** A beginner who is being led to the list of games sees the move when they come back. */
static bool isLedAway(Game& game)
{
    return game.the<MainTutorialManager>().currentTutorialState() == MainTutorialManager::NewMainTutorialStates::PlayerGames;
}

bool GameActions::isWatched(int id) const
{
    return isShowing(id) && !the<Loading>().isLeaving() && !isLedAway(game());
}

/**
 * An opponent has played or declined: a match that the player watches shows the move, or ends and says why; any other
 * stands in the list of games, and a toast tells.
 */
bool GameActions::receivePush(const QString& d)
{
    const QJsonDocument news = QJsonDocument::fromJson(d.toUtf8());
    const int id = news["user_game_id"].toInt(-1);
    if (id < 0) return false;
    if (isWatched(id) && !news["declined"].toBool()) {
        resumeGame(id);
        return the<Match>().state() != Match::Finished && the<DialogManager>().isShowing(); // else it shows itself
    }
    the<UserRequestHandler>().getUserActiveGames();
    if (!isWatched(id)) return !isLedAway(game());
    const QString& opponent = the<Match>().showing<NormalUserGame>()->opponent.name;
    the<GameStateManager>().leaveWith(the<LocalizationManager>().of("challenge_declined", { opponent }), false);
    return false;
}

/** Without an answer there is nothing to play on, and the menu tells why. */
Routine GameActions::open(Outcome<Answer<>> asked)
{
    const auto answer = co_await asked;
    const bool isOver = the<Match>().state() == Match::Finished || the<Loading>().isLeaving(); // meanwhile
    if (answer.restarts || isOver) co_return;
    if (answer.error == RequestEnd::tooDear) {
        the<GameStateManager>().leaveForTheMenu();
        co_return;
    }
    if (!answer) { // when refused, the opponent has declined it, or its end was seen on another device
        the<UserRequestHandler>().getUserActiveGames();
        the<GameStateManager>().leaveWith(answer.lost() ? "no_answer" : "game_is_gone", false);
        co_return;
    }

    const auto detail = answer->get<ServerObjectMap>("gameDetail");
    const auto map = detail.get<ServerObjectMap>("game").record();
    const auto record = UserNormalGame::newFrom(game(), map);
    if (!record) co_return the<Service>().unexpectedError("game_detail_error:", map.error());

    UserProfileData opponent;
    opponent.id = record->opponentId;
    if (detail.has("opponent")) {
        opponent = read<UserProfileData>(detail.get<ServerObjectMap>("opponent")).value_or(opponent);
        the<ProfileCache>().cacheUser(opponent);
    }
    auto& match = the<Match>();
    match.show(std::make_shared<NormalUserGame>(game(), *record, opponent, match.showing<NormalUserGame>()));
}

static void refuseChallenge(Game& game, const QString& why)
{
    const QString message = why == "challenge_found" ? "same_challenge" : game.the<LocalizationManager>().refusalKey(why);
    DialogMessage::show(game, { .message = message, .title = "attention" });
}

Routine GameActions::challenge(int friendId)
{
    if (!the<UserData>().challengeEnabled()) {
        emit the<Challenges>().answered(friendId, false);
        co_return refuseChallenge(game(), "your_challenge_disabled");
    }
    const auto keys = ServerObjectMap().put("friend_id", friendId);
    const auto answer = co_await ask(game(), challengeFriend, keys);
    emit the<Challenges>().answered(friendId, bool(answer));
    if (answer.refused() && !answer.restarts) refuseChallenge(game(), answer.error);
    if (!answer) co_return;
    the<Analytics>().desingEvent("Game:Challenge:Requested");
    the<Analytics>().desingEvent("Social:Challenge");
    resumeGame(answer->userGameID);
}

Routine GameActions::rematch(int opponentId)
{
    const auto answer = co_await ask(game(), rematchOpponent, ServerObjectMap().put("opp_id", opponentId));
    if (!answer) co_return;
    the<Analytics>().desingEvent("Game:Rematch:Started");
    resumeGame(answer->userGameID);
}
