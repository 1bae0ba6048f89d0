#include "running_games.h"

#include "content/dice_master_card.h"
#include "data/profile_cache.h"
#include "data/server_clock.h"
#include "data/user_data.h"
#include "data/user_game_data.h"
#include "engine/after.h"
#include "kit/dialog_message.h"
#include "kit/route_manager.h"
#include "link/analytics.h"
#include "link/service.h"
#include "link/user_request_handler.h"

static constexpr double listPatience = 8; // seconds for the server to send the list

void RunningGames::start()
{
    connect(&the<UserGameData>(), &UserGameData::changed, this, &RunningGames::fillGamesList);
    connect(&the<ProfileCache>(), &ProfileCache::cached, this, [this](int player) {
        if (m_awaited.remove(player)) fillGamesList();
    });
    connect(&the<UserRequestHandler>(), &UserRequestHandler::userActiveGamesReceived, this, &RunningGames::refreshed);
    fillGamesList();
}

QVariantList RunningGames::rows() const
{
    QVariantList rows;
    for (const UserGameItem& item : m_items)
        rows << QVariant::fromValue(item);
    return rows;
}

/** Whether there is nothing left for the player to do or to see in a game. */
static bool isSettled(const UserNormalGame& game, int player)
{
    if (game.expired) return game.expiredViewer == player;
    return game.gameTurn == GameTurn::PreMatch || (game.isFinished() && !game.firstUser);
}

void RunningGames::fillGamesList()
{
    const UserGames& games = the<UserGameData>().games();
    std::vector<UserGameItem> waiting;
    m_items.clear();

    const auto add = [this](const PlayerCard& opponent, const char* kind, int id, qint64 lastMove) {
        m_items.push_back(item(opponent, kind, id, the<ServerClock>().secondsSince(lastMove)));
    };
    for (const auto& free : games.freePhysical)
        add(PlayerCard::freeGame(game(), TournamentType::Physical), "FreePhysical", free.gameDataId, free.lastMove());
    for (const auto& free : games.freeDeckGrid)
        add(PlayerCard::freeGame(game(), TournamentType::DeckGrid), "FreeDeckGrid", free.gameDataId, free.lastMove());
    for (const UserNormalGame& online : games.normal) {
        if (isSettled(online, the<UserData>().userID())) continue;
        (online.gameTurn == GameTurn::Opponent && !online.expired ? waiting : m_items).push_back(itemOf(online));
    }
    for (const UserAIGame& level : games.ai)
        add(diceMasterCard(game(), level.oppId), "AI", level.id, level.lastPlayed);
    for (const UserThresholdGame& level : games.threshold)
        add(PlayerCard::prizeRoad(game()), "Threshold", level.id, level.lastPlayed);
    m_items.insert(m_items.end(), waiting.begin(), waiting.end());
    emit changed();
}

UserGameItem RunningGames::item(const PlayerCard& opponent, const char* kind, int id, qint64 timePassed) const
{
    const QString place = QString("Match/Resume/") + kind;
    return { .opponent = opponent,
        .state = "continue",
        .timePassed = timePassed,
        .canOpen = the<RouteManager>().has(place),
        .address = place + '/' + QString::number(id),
        .id = id };
}

UserGameItem RunningGames::itemOf(const UserNormalGame& online)
{
    UserGameItem it = item(opponentOf(online), "Normal", online.id, online.timePassed);
    if (online.expired || online.isFinished())
        it.state = "view";
    else if (!online.isMyTurn())
        it.state = "waiting";
    if (online.gameType == NormalGameType::Challenge) {
        it.kind = "Challenge";
        it.isInvitation = !online.expired && online.gameTurn == GameTurn::Started;
    }
    return it;
}

/** As far as the game knows them; a player who isn't known yet is asked for once. */
PlayerCard RunningGames::opponentOf(const UserNormalGame& online)
{
    if (online.opponentId == -1) return PlayerCard::searching(game());
    const auto opponent = the<ProfileCache>().tryGetCachedUser<UserProfileData>(online.opponentId);
    if (opponent) return PlayerCard::of(game(), *opponent);
    if (!m_awaited.contains(online.opponentId)) {
        m_awaited.insert(online.opponentId);
        the<UserRequestHandler>().getOpponentDetails(online.opponentId, online.id);
    }
    return { .name = "…", .picture = "avatar" };
}

void RunningGames::open(int index)
{
    const UserGameItem item = m_items.at(size_t(index));
    if (item.isInvitation)
        askFirst(item);
    else
        the<RouteManager>().open(item.address);
}

Routine RunningGames::askFirst(UserGameItem challenge)
{
    const QStringList buttons { "not_now", "no", "yes" };
    auto* question = DialogMessage::show(
        game(), { .message = "sure_challenge", .buttons = buttons, .title = "sure", .destructive = 1 });
    const QString answer = buttons.value(co_await question->answer());
    if (answer == "yes") {
        the<RouteManager>().open(challenge.address);
        the<Analytics>().desingEvent("Game:Challenge:Accepted");
    } else if (answer == "no") {
        const auto request = ServerObjectMap().put("user_id", the<UserData>().userID()).put("id", challenge.id);
        the<Service>().send("GameActions", "NORMAL_RejectChallenge", request);
    }
}

void RunningGames::refresh()
{
    the<UserRequestHandler>().getUserActiveGames();
    after(*this, listPatience, [this] { emit refreshed(); });
}
