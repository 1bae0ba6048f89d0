/*
 * Tells the general facts about one player and records agreements. The first builds on the profile
 * from Games and adds the times of the last login and of the account's creation.
 */
#include "handlers.h"

#include "server/games/games.h"
#include "server/local_server.h"
#include "server/player_record.h"

static ServerObjectMap general(Player& player, const ServerObjectMap& request)
{
    const int id = request.get<qint32>("user_id"); // anybody's
    QSqlQuery user = player.server().store().run("SELECT last_login, created FROM accounts WHERE id = ?", { id });
    // An unknown id gets an empty reply, without info.
    if (!user.next()) return {};
    return ServerObjectMap().put("info",
        Games(player.server())
            .profile(id)
            .put("last_login", user.value(0).toLongLong())
            .put("created", user.value(1).toLongLong()));
}

Handler statistics()
{
    return Handler("Statistics").on("General", general).on("Agreement", [](Player& player, const ServerObjectMap& request) {
        const QString version = QString::number(request.get<qint32>("version"));
        PlayerRecord(player).set("Agreement", request.get<QString>("label"), version);
        // The agreement is kept, but nothing is sent back.
        return std::nullopt;
    });
}
