#include "home_data.h"

#include "data/resource_holdings.h"
#include "data/server_clock.h"
#include "data/user_data.h"
#include "data/user_game_data.h"
#include "kit/loading.h"
#include "reload_token.h"
#include "reply_steps.h"
#include "service.h"
#include "user_request_handler.h"

using Reply = ServerObjectMap;

/** Fills what every screen reads. Features add the steps for what they keep themselves. */
static void addSteps(Game& game)
{
    auto& steps = game.the<HomeSteps>();
    steps.add(3, "user resources", [&game](const Reply& reply) {
        const auto records = readEach<UserResourceDTO>(reply, "user_resources");
        game.the<Service>().replaceHoldings([&] { game.the<UserResourceManager>().initializeUser(records); });
        return reply.has("user_resources");
    });
    steps.add(5, "current games", [&game](const Reply& reply) {
        if (reply.has("current_games")) return game.the<UserGameData>().gameListReceived(reply.get<Reply>("current_games"));
        game.the<UserRequestHandler>().getUserActiveGames(); // or a game that was just begun couldn't be found again
        return true;
    });
    steps.add(12, "clock", [&game](const Reply& reply) {
        const auto clock = read<qint64>(reply, "clock");
        if (clock) game.the<ServerClock>().setServerClock(*clock);
        return clock.has_value();
    });
}

/** Only as the menu opens: at any other time a new start would end what the player is doing. */
static bool mayLoadAnew(Game& game)
{
    const auto& loading = game.the<Loading>();
    return loading.sceneName() == "Menu" && loading.isClosed();
}

static void bookHomeData(Game& game, const Reply& reply, const Reply&)
{
    if (reply.has("reload_token") && mayLoadAnew(game)) {
        auto& known = game.the<ReloadToken>();
        const auto token = quint8(reply.get<qint32>("reload_token"));
        const bool outdated = !known.compare(token);
        known.setToken(token); // where the login tells none, the next home data would load everything anew for ever
        if (outdated) return game.the<Service>().reload();
    }
    game.the<HomeSteps>().apply(reply);
    emit game.the<HomeData>().received();
}

static const Command<> homeData { { .handler = "HomeData", .errorPrefix = "home_data_error:", .sendsUserId = true },
    bookHomeData };

HomeData::HomeData(Game& game)
    : Component(game)
{
    addSteps(game);
    connect(this, &HomeData::received, this, [this] { m_hasCome = true; });
    connect(&the<UserData>(), &UserData::initialized, this, [this] { m_hasCome = false; });
}

Outcome<Answer<>> HomeData::request()
{
    return ask(game(), homeData, ServerObjectMap().put("get_battle_pass", hasBattlePass() ? 0 : 1));
}
