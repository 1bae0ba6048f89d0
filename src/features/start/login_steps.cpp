/*
 * Adds the steps that take a login reply apart and hand its pieces to the components that keep
 * them. Each step has a number for its place and returns whether its piece was good. The
 * catalogue, the levels and the player are marked as required. The gaps between the numbers leave
 * room for steps added elsewhere, such as the tutorial's at 35. The steps hold references to the
 * game and its components, so these must outlive them.
 */
#include "login_steps.h"

#include "data/avatar_manager.h"
#include "data/database.h"
#include "data/dice_world_season.h"
#include "data/feature_settings.h"
#include "data/game_data.h"
#include "data/levels.h"
#include "data/local_notifications.h"
#include "data/prize_road.h"
#include "data/resource_holdings.h"
#include "data/resource_manager.h"
#include "data/server_clock.h"
#include "data/server_variables.h"
#include "data/social_connections.h"
#include "data/tournament_kinds.h"
#include "data/user_data.h"
#include "link/analytics.h"
#include "link/reload_token.h"
#include "link/reply_steps.h"
#include "loading_background.h"

using Reply = ServerObjectMap;

/** Keeps one subject of the configuration, which is the reply itself or the map under a key of it. */
template <class Subject> static ReplySteps::Step keep(Game& game, const QString& key = {})
{
    // `key` is copied into the step, which runs long after this call has returned. The step's
    // result is whatever `init` says of the subject.
    return [&game, key](const Reply& reply) {
        return game.the<Database>().init<Subject>(key.isEmpty() ? reply : reply.get<Reply>(key));
    };
}

/** Hands a list of the reply to whoever keeps it. What is broken in it is skipped. */
template <class Element, class Keeper>
static ReplySteps::Step keepEach(Keeper& keeper, const QString& key, void (Keeper::*keep)(const std::vector<Element>&))
{
    // The keeper is called even if the key is missing; only the result tells of that. An empty
    // list under the key therefore counts as good, and a missing one doesn't.
    return [=, &keeper](const Reply& reply) {
        (keeper.*keep)(readEach<Element>(reply, key));
        return reply.has(key);
    };
}

static ReplySteps::Step initPlayer(Game& game)
{
    return [&game](const Reply& reply) {
        const auto user = read<UserRecord>(reply, "user_data");
        // Tested before `UserData` is touched, so a reply without a usable player changes nothing
        // there. An id of 0 or below is refused, which fails a required step.
        if (!user || user->id <= 0) return false;
        auto& player = game.the<UserData>();
        player.init(*user, reply.record().get<QString>("test_group")); // nobody is locked out for a broken group
        // Players outside of any test group aren't reported to analytics.
        if (player.testGroup() != TestGroup::None) game.the<Analytics>().changeABTestDimension(player.testGroup());
        return true;
    };
}

void addLoginSteps(Game& game)
{
    constexpr auto required = ReplySteps::Need::Required;
    auto& steps = game.the<LoginSteps>();
    auto& holdings = game.the<UserResourceManager>();

    // The catalogue and the clock come first: holdings refer to them
    steps.add(2, "resources", keep<ResourceManager>(game), required);
    // Takes nothing from the reply, but needs the catalogue that step 2 has stored.
    steps.add(3, "holdings", [&holdings](const Reply&) {
        holdings.initialize();
        return true;
    });
    steps.add(4, "server variables", [&game](const Reply& reply) {
        // The variables must be stored before the background is refreshed, because that reads its
        // address from them.
        game.the<ServerVariables>().setData(readEach<ServerVariable>(reply, "serverVariables"));
        game.the<LoadingBackgroundManager>().refreshFromServerVariables();
        return reply.has("serverVariables");
    });
    steps.add(5, "clock", [&game](const Reply& reply) {
        const auto clock = read<qint64>(reply, "clock");
        // Without a readable time the clock is left alone, and the step reports a failure.
        if (clock) game.the<ServerClock>().setServerClock(*clock);
        return clock.has_value();
    });
    steps.add(9, "avatars", keep<AvatarManager>(game));
    // Returns true whatever the list holds, so missing holdings don't count as a broken reply.
    steps.add(10, "user resources", [&holdings](const Reply& reply) {
        holdings.initializeUser(readEach<UserResourceDTO>(reply, "user_resources"));
        return true;
    });

    steps.add(15, "game data", keep<GameDataManager>(game));
    steps.add(19, "tournaments", keep<TournamentKinds>(game));
    steps.add(21, "prize road", keep<PrizeRoad>(game));
    steps.add(22, "dice world", keep<DiceWorldSeason>(game));
    steps.add(28, "levels", keep<Levels>(game), required);
    // Has a key because its settings lie in a map of their own; the subjects above read the reply
    // itself.
    steps.add(29, "chat settings", keep<chatSettingsClass>(game, "chatSettings"));

    steps.add(40, "social connections",
        keepEach(game.the<SocialConnections>(), "userSocialConnections", &SocialConnections::init));
    steps.add(50, "player", initPlayer(game), required);
    steps.add(52, "reload token", [&game](const Reply& reply) {
        // Keeps the low eight bits: 263 would be stored as 7. Without the key the former token
        // stays.
        if (reply.has("reload_token")) game.the<ReloadToken>().setToken(quint8(reply.get<qint32>("reload_token")));
        return true;
    });
    // Follows the player's step at 50, so the token goes to user data that has been filled
    // already. A reply without one is fine.
    steps.add(53, "user token", [&game](const Reply& reply) {
        if (reply.has("user_token")) game.the<UserData>().setAccessToken(reply.get<QString>("user_token"));
        return true;
    });
    steps.add(54, "reminders", [&game](const Reply&) {
        game.the<LocalNotificationManager>().setTimedLocalNotifications();
        return true;
    });
}
