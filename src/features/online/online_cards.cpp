#include "online_cards.h"

#include "data/localization.h"
#include "data/profile_cache.h"
#include "data/user_data.h"
#include "kit/dialog_message.h"
#include "kit/route_manager.h"
#include "leaderboard/premier_league.h"
#include "link/analytics.h"
#include "link/user_request_handler.h"
#include "menu/menu_ui_manager.h"
#include "user_normal_games.h"

static void bookRejectedChallenge(Game& game, const ServerObjectMap&, const ServerObjectMap&)
{
    game.the<Analytics>().desingEvent("Game:Challenge:Rejected");
    game.the<UserRequestHandler>().getUserActiveGames();
}

static const Command<> rejectChallengeCommand { { .handler = "GameActions",
                                                    .name = "NORMAL_RejectChallenge",
                                                    .errorPrefix = "reject_challenge_error:",
                                                    .otherwise = Unexpected::Tell,
                                                    .sendsUserId = true },
    bookRejectedChallenge };

OnlineCards::OnlineCards(Game& game)
    : Component(game)
{
    connect(&the<ProfileCache>(), &ProfileCache::cached, this, [this](int player) {
        if (m_awaited.remove(player)) the<RunningGames>().refill();
    });
}

void OnlineCards::joinMenu()
{
    the<RunningGames>().add(GameCardOrder::Online, [this] { return cards(false); });
    the<RunningGames>().add(GameCardOrder::OnlineWaiting, [this] { return cards(true); });
    the<MenuUIManager>().offer(MenuUIManager::Play, 0, "Match/New");
    the<MenuUIManager>().offer(MenuUIManager::NewGame, 0, "Match/New");
}

/** Whether there is nothing left for the player to do or to see in a game. */
static bool isSettled(const UserNormalGame& game, int player)
{
    if (game.expired) return game.expiredViewer == player;
    return game.gameTurn == GameTurn::PreMatch || (game.isFinished() && !game.firstUser);
}

std::vector<UserGameItem> OnlineCards::cards(bool waiting)
{
    std::vector<UserGameItem> cards;
    for (const UserNormalGame& online : the<UserNormalGames>().games()) {
        const bool waits = online.gameTurn == GameTurn::Opponent && !online.expired;
        if (waits == waiting && !isSettled(online, the<UserData>().userID())) cards.push_back(cardOf(online));
    }
    return cards;
}

UserGameItem OnlineCards::cardOf(const UserNormalGame& online)
{
    UserGameItem card { .id = online.id, .opponent = opponentOf(online), .lastMove = online.lastPlayed };
    card.open = [this, id = online.id] { resume(id); };
    card.order = GameCardOrder::Online; // also while it waits: it is the same game
    card.booster = the<PremierLeague>().cardOf(online.playerScoreBooster);
    if (online.expired || online.isFinished())
        card.state = "view";
    else if (!online.isMyTurn())
        card.state = "waiting";
    if (online.gameType == NormalGameType::Challenge) {
        card.kind = "Challenge";
        if (!online.expired && online.gameTurn == GameTurn::Started)
            card.open = [this, id = online.id, from = card.opponent.name] { askFirst(id, from); };
    }
    return card;
}

/** As far as the game knows them; a player who isn't known yet is asked for. */
PlayerCard OnlineCards::opponentOf(const UserNormalGame& online)
{
    if (online.opponentId == -1) return PlayerCard::searching(game());
    const auto opponent = the<ProfileCache>().tryGetCachedUser<UserProfileData>(online.opponentId);
    if (opponent) return PlayerCard::of(game(), *opponent);
    m_awaited.insert(online.opponentId);
    the<UserRequestHandler>().getOpponentDetails(online.opponentId, online.id);
    return { .name = "…", .picture = "avatar" };
}

void OnlineCards::resume(int id)
{
    the<RouteManager>().open("Match/Resume/Normal/" + QString::number(id));
}

/** A challenge that the player hasn't accepted yet. */
Routine OnlineCards::askFirst(int id, QString from)
{
    const QStringList buttons { "not_now", "no", "yes" };
    const QString message = the<LocalizationManager>().of("sure_challenge", { from });
    auto* question = DialogMessage::show(game(), { .message = message, .buttons = buttons, .title = "challenge_title" });
    const QString answer = buttons.value(co_await question->answer());
    if (answer == "yes") {
        resume(id);
        the<Analytics>().desingEvent("Game:Challenge:Accepted");
    } else if (answer == "no") {
        the<UserNormalGames>().forget(id);
        const auto end = co_await ask(game(), rejectChallengeCommand, ServerObjectMap().put("id", id));
        if (!end) the<UserRequestHandler>().getUserActiveGames(); // it may be gone already, or still there
    }
}
