/*
 * Connects the club room to the server: its option, its part of the home and user data, the
 * restart, changed looks and the players' requests. The handlers hold a reference to the one
 * `ClubRoom` that the server gives out, so it has to live as long as they do. The option is asked
 * at each use, not once at installation.
 */
#include "install_club.h"

#include "club_room.h"
#include "server/core/server.h"

void installClub(Server& server)
{
    using Request = const ServerObjectMap&;
    auto& club = server.the<ClubRoom>();
    server.options.add({ "no-club", "The club is switched off." });
    server.options.addHelp("The club is a tab of the chats. Who says the same four times in ten seconds is kicked out; "
                           "--refuse CLUB_Initialize=club_is_not_active shows it closed.");
    const auto isOff = [&server] { return server.options.isSet("no-club"); };

    server.homeData.add([isOff](PlayerRecord&) { return ServerObjectMap().put("clubStatus", !isOff()); });
    server.userData.add([&club](PlayerRecord& player) {
        // Does nothing for a player who is not in, so it may run whenever the user data is put
        // together.
        club.leave(player.id(), "Disconnect"); // a game that starts anew is in no club
        return ServerObjectMap();
    });
    server.atStart([&club] { club.reopen(); });
    server.on<LooksChanged>([&club](LooksChanged& change) { club.showAnew(change); });
    server.handler("ClubHandler")
        .on("CLUB_Initialize",
            [&club, isOff](Player&, Request) {
                return isOff() ? refuse("club_is_not_active") : ServerObjectMap().put("club_users", club.members());
            })
        .on("CLUB_Join",
            [&club, isOff](
                Player& player, Request) { return isOff() ? refuse("club_is_not_active") : club.join(*player.id()); })
        .on("CLUB_SendMessage",
            [&club](Player& player, Request request) {
                return club.send(Said::by(PlayerRecord(player), request.get<ServerObjectMap>("chat_data")));
            })
        .on("CLUB_ReportMessage",
            [&club](Player& player, Request request) {
                club.report(*player.id(), request.get<qint32>("owner_id"));
                // Empty whether the report counted or not, so the reporter does not learn which it
                // was.
                return ServerObjectMap();
            })
        .on("CLUB_Leave", [&club](Player& player, Request) {
            // With this reason `leave` sends the player no push, as the reply is enough.
            club.leave(*player.id(), "UserRequest");
            return ServerObjectMap();
        });
}
