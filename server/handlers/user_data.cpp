/*
 * Sends the configuration together with the player's own data, and notes the visit as the last
 * login. The account row comes from userOf, the rest from the player's record and fixed values.
 */
#include "handlers.h"

#include "server/configuration.h"
#include "server/local_server.h"
#include "server/player_record.h"

static ServerObjectMap userOf(Store& store, int id)
{
    QSqlQuery user = store.run("SELECT name, avatar, chat, challenge, dice_cover, email FROM accounts WHERE id = ?", { id });
    // Has to be called before the values can be read. The row is there because respond lets only
    // players with an account get this far.
    user.next();
    return ServerObjectMap()
        .put("id", id)
        .put("name", user.value(0).toString())
        .put("avatar_parts", user.value(1).toString())
        .put("chat", user.value(2).toInt())
        .put("challenge", user.value(3).toInt())
        .put("dice_cover", user.value(4).toInt())
        .put("email", user.value(5).toString());
}

Handler userData()
{
    return Handler("UserData").always([](Player& player, const ServerObjectMap&) {
        const int id = player.id().value();
        const qint64 now = player.server().now();
        Store& store = player.server().store();
        // Games::hasCompany sorts by this time, so whoever has just come is among the first it
        // looks for.
        store.run("UPDATE accounts SET last_login = ? WHERE id = ?", { now, id });

        const PlayerRecord record(player);
        return configuration()
            .record()
            .put("clock", now)
            .put("reload_token", configurationToken())
            .put("test_group", "None")
            .put("user_data", userOf(store, id))
            .put("user_resources", record.holdings())
            .put("user_settings", record.settings())
            .put("userSocialConnections", ServerObjectArray())
            .put("inviter_id", -1);
    });
}
