#include "install_social.h"

#include "server/core/scripted_players.h"
#include "server/core/server.h"
#include "server/hubs/chat/acquaintances.h"
#include "server/hubs/chat/private_chats.h"

enum ConnectionStatus { noConnection, friendConnection, blockedConnection };

static bool takesChats(const PlayerRecord& player)
{
    return player.server().store().run("SELECT 1 FROM accounts WHERE id = ? AND chat", { player.id() }).next();
}

// ---- players

static ServerObjectMap socialInfoOf(PlayerRecord player)
{
    const ServerObjectMap profile = player.profile();
    if (profile.isEmpty()) return {};
    return player.server().profile.of(player, ServerObjectMap(profile).put("last_login", player.lastHere()));
}

static ServerObjectMap searchByName(Player& player, const ServerObjectMap& request)
{
    const QString name = request.get<QString>("name").simplified();
    ServerObjectArray list;
    QSqlQuery all = player.server().store().run("SELECT id, name FROM accounts WHERE id != ?", { player.id().value() });
    while (!name.isEmpty() && list.size() < 30 && all.next()) // SQLite knows the case of Latin letters only
        if (all.value(1).toString().contains(name, Qt::CaseInsensitive))
            list.add(socialInfoOf(player.server().record(all.value(0).toInt())));
    return list.isEmpty() ? refuse("not_found") : accept().put("list", list);
}

static ServerObjectMap updateConnection(Player& player, const ServerObjectMap& request)
{
    PlayerRecord record(player);
    const PlayerRecord other = player.server().record(request.get<qint32>("user2"));
    const int status = request.get<qint32>("status");
    if (other.id() == record.id() || other.profile().isEmpty()) return refuse("user_not_found");
    if (status < noConnection || status > blockedConnection) return refuse("invalid_status");
    if (status == friendConnection && (!takesChats(other) || other.load<Acquaintances>().blocks(record.id())))
        return refuse("disabled");

    auto known = record.load<Acquaintances>();
    std::erase(known.friends, other.id());
    std::erase(known.blocked, other.id());
    if (status != noConnection) (status == friendConnection ? known.friends : known.blocked).push_back(other.id());
    record.save(known);
    return ServerObjectMap().put("status", status);
}

static ServerObjectMap connectionsAtLogin(PlayerRecord& player)
{
    const auto known = player.load<Acquaintances>();
    ServerObjectArray connections;
    for (const int id : known.friends)
        connections.add(ServerObjectMap().put("user", id).put("status", int(friendConnection)));
    for (const int id : known.blocked)
        connections.add(ServerObjectMap().put("user", id).put("status", int(blockedConnection)));
    return ServerObjectMap().put("userSocialConnections", connections);
}

// ---- private chats

static void letScriptedSay(int scripted, const PlayerRecord& listener, const QString& kind)
{
    if (listener.load<Acquaintances>().blocks(scripted) || !takesChats(listener)) return;
    PrivateChats(listener).receive({ scripted, "message", smallTalk(listener, kind), listener.server().now() });
}

static ServerObjectMap sendPrivateMessage(Player& player, const ServerObjectMap& request)
{
    Server& server = player.server();
    const PlayerRecord sender(player), receiver = server.record(request.get<qint32>("rec_id"));
    const Said said = Said::by(sender, request.get<ServerObjectMap>("chat_data"));
    if (receiver.id() == sender.id() || receiver.profile().isEmpty()) return refuse("user_not_found");
    if (!takesChats(receiver)) return refuse("disabled");
    if (receiver.load<Acquaintances>().blocks(sender.id()) || sender.load<Acquaintances>().blocks(receiver.id()))
        return refuse("blocked");
    if (!said.flaw(server).isEmpty()) return refuse("invalidMessage");

    const bool isFirst = !PrivateChats(sender).chatWith(receiver.id());
    const int chat = PrivateChats(receiver).receive(said);
    if (ScriptedPlayer::find(receiver.id()))
        server.after(
            std::chrono::seconds(3), [=] { letScriptedSay(receiver.id(), sender, isFirst ? "greeting" : "answer"); });
    return isFirst ? accept().put("chat_id", chat) : accept();
}

static ServerObjectMap listConversations(Player& player, const ServerObjectMap&)
{
    const ServerObjectArray list = PrivateChats(PlayerRecord(player)).conversations();
    return list.isEmpty() ? refuse("not_found") : accept().put("list", list);
}

static ServerObjectMap newChatMessages(Player& player, const ServerObjectMap& request)
{
    const PrivateChats chats { PlayerRecord(player) };
    return ServerObjectMap().put("messages", chats.latest(request.get<qint32>("chat_id"), request.get<qint32>("count")));
}

static std::optional<ServerObjectMap> setConversationRead(Player& player, const ServerObjectMap& request)
{
    PrivateChats(PlayerRecord(player)).setRead(request.get<qint32>("chat_id"));
    return {};
}

void installSocial(Server& server)
{
    server.handler("SocialData")
        .on("SearchByName", searchByName)
        .on("GetUserSocialInfo",
            [&server](Player&, const ServerObjectMap& request) {
                return ServerObjectMap().put("user", socialInfoOf(server.record(request.get<qint32>("user_id"))));
            })
        .on("UpdateUserConnection", updateConnection)
        .on("SendMessage", sendPrivateMessage)
        .on("GetChatConversations", listConversations)
        .on("GetNewChatMessages", newChatMessages)
        .on("SetReadConversation", setConversationRead);
    server.userData.add(connectionsAtLogin);
    server.forVeteran("social", [](PlayerRecord& veteran) {
        veteran.save(Acquaintances { { 51, 53, 56 }, {} });
        letScriptedSay(56, veteran, "greeting");
        letScriptedSay(56, veteran, "remark");
    });
    server.options.addHelp(
        "Chats open at level 6, beside Play. Search for Mira, Kian or Oscar: scripted players answer. The "
        "veteran has friends, and a message from Parisa.");
}
