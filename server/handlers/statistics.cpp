#include "handlers.h"

#include "server/local_server.h"
#include "server/player_record.h"

static ServerObjectMap general(Player& player, const ServerObjectMap& request)
{
    Store& store = player.server().store();
    const int id = request.get<qint32>("user_id"); // anybody's
    QSqlQuery user = store.run("SELECT name, avatar, dice_cover, last_login, created FROM accounts WHERE id = ?", { id });
    if (!user.next()) return {};
    return ServerObjectMap().put("info",
        ServerObjectMap()
            .put("user_id", id)
            .put("name", user.value(0).toString())
            .put("exp", PlayerRecord(store, id).amount("exp"))
            .put("avatar_parts", user.value(1).toString())
            .put("dice_cover", user.value(2).toInt())
            .put("last_login", user.value(3).toLongLong())
            .put("created", user.value(4).toLongLong()));
}

Handler statistics()
{
    return Handler("Statistics").on("General", general).on("Agreement", [](Player& player, const ServerObjectMap& request) {
        const QString version = QString::number(request.get<qint32>("version"));
        PlayerRecord(player).set("Agreement", request.get<QString>("label"), version);
        return std::nullopt;
    });
}
