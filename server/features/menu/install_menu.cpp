#include "install_menu.h"

#include "looks.h"
#include "server/core/configuration.h"
#include "server/core/events.h"
#include "server/core/server.h"
#include "server/core/waiting_rewards.h"

static ServerObjectMap currentGames(PlayerRecord& player)
{
    return player.server().currentGames.of(player, ServerObjectMap().put("clock", player.server().now()));
}

static ServerObjectMap homeData(Player& player, const ServerObjectMap& request)
{
    Server& server = player.server();
    PlayerRecord record(player);
    const ServerObjectMap reply = accept()
                                      .put("clock", server.now())
                                      .put("reload_token", configurationToken(server.today()))
                                      .put("current_games", currentGames(record));
    return withRequiredKeys(
        "HomeData", server.homeData.of(record, server.tell(HomeDataAsked { record.id(), request, reply }).reply))
        .put("user_resources", record.holdings()) // last, with whatever the shares have granted
        .put("user_settings", record.settings())
        .put("userChests",
            ServerObjectMap()
                .put("chest1", record.amount("silverChest"))
                .put("chest2", record.amount("goldChest"))
                .put("chest3", record.amount("rubyChest")));
}

static ServerObjectMap userGames(Player& player, const ServerObjectMap&)
{
    PlayerRecord record(player);
    return ServerObjectMap().put("current_games", currentGames(record));
}

static ServerObjectMap opponentDetails(Player& player, const ServerObjectMap& request)
{
    return ServerObjectMap()
        .put("user_game_id", request.get<qint32>("user_game_id"))
        .put("opponent", player.server().record(request.get<qint32>("opponent_id")).profile());
}

static ServerObjectMap userDetails(Player& player, const ServerObjectMap& request)
{
    const int id = request.get<qint32>("user_id");
    return ServerObjectMap().put("user_id", id).put("user_info", player.server().record(id).profile());
}

static ServerObjectMap general(Player& player, const ServerObjectMap& request)
{
    Server& server = player.server();
    PlayerRecord viewed = server.record(request.get<qint32>("user_id")); // anybody
    QSqlQuery user = server.store().run("SELECT created FROM accounts WHERE id = ?", { viewed.id() });
    if (!user.next()) return {};
    const ServerObjectMap info
        = viewed.profile().put("last_login", viewed.lastHere()).put("created", user.value(0).toLongLong());
    return ServerObjectMap().put("info", server.profile.of(viewed, info));
}

static ServerObjectMap rate(Player& player, const ServerObjectMap& request)
{
    PlayerRecord(player).set("Rating", "stars", QString::number(request.get<qint32>("stars")));
    return accept();
}

/** Badges on the tabs are for some players only, so everybody is told once where prizes wait. */
static ServerObjectMap popupsAtHome(PlayerRecord& player)
{
    ServerObjectArray popups;
    if (const QString id = player.server().options.value("popup"); !id.isEmpty())
        popups.add(ServerObjectMap().put("identifier", id));
    if (!WaitingRewards(player).all().empty()) popups.add(ServerObjectMap().put("identifier", "prizes"));
    return ServerObjectMap().put("popup_dialogs", popups);
}

void installMenu(Server& server)
{
    server.options.add({ "popup", "Players who have played a match see this popup once; try \"events\".", "ID" });
    server.homeData.add(popupsAtHome);
    server.handler("HomeData").always(homeData);
    server.handler("User")
        .underItsName()
        .on("GetUserGames", userGames)
        .on("GetOpponentDetails", opponentDetails)
        .on("GetUserDetails", userDetails);
    server.handler("Statistics").on("General", general);
    server.handler("PlayerData").on("SetName", answerSetName).on("SetAvatarPart", answerSetAvatarPart).on("Rate", rate);
}
