#include "install_duel.h"

#include "duel_lobby.h"
#include "duel_referee.h"
#include "server/core/server.h"
#include "server/hubs/tournaments/tournament_schedule.h"

static ServerObjectMap duelTablesFor(PlayerRecord& player)
{
    ServerObjectArray tables;
    for (const ServerTournament& tournament : TournamentSchedule(player.server()).listed(GameKind::Duel))
        for (const DuelTable& table : DuelTable::ofTournament(tournament.id))
            tables.add(table.told());
    return ServerObjectMap().put("realtimeGameTables", tables).put("freeRealtimeGameTables", DuelTable::find(0)->told());
}

static Handler::Answer inADuel(ServerObjectMap (DuelReferee::*answer)(const ServerObjectMap&))
{
    return [answer](Player& player, const ServerObjectMap& request) {
        auto referee = DuelReferee::of(player.server(), player.id().value());
        return referee ? (*referee.*answer)(request) : rejectInDuel("no_game");
    };
}

static ServerObjectMap duelResult(Player& player, const ServerObjectMap&)
{
    const auto seat = PlayerRecord(player).load<DuelSeat>();
    return seat.result.isEmpty() ? rejectInDuel("no_result") : seat.result;
}

void installDuel(Server& server)
{
    auto& lobby = server.the<DuelLobby>();
    server.handler("RealtimeGame")
        .underItsName()
        .on("MatchMake", [&lobby](Player& player, const ServerObjectMap& it) { return lobby.matchMake(*player.id(), it); })
        .on("CancelMatchMake", [&lobby](Player& player, const ServerObjectMap&) { return lobby.cancel(*player.id()); })
        .on("Roll", inADuel(&DuelReferee::roll))
        .on("ExtraRoll", inADuel(&DuelReferee::extraRoll))
        .on("RestartRound", inADuel(&DuelReferee::restartRound))
        .on("PlayRound", inADuel(&DuelReferee::playRound))
        .on("GiveUp", inADuel(&DuelReferee::giveUp))
        .on("SendMessage", inADuel(&DuelReferee::sendMessage))
        .on("SendStickerMessage", inADuel(&DuelReferee::sendSticker))
        .on("GameFinished", duelResult);
    server.on<LoggedIn>([&lobby](const LoggedIn& it) { lobby.forget(it.player); });
    server.userData.add(duelTablesFor);
    server.userData.add([&server](PlayerRecord&) {
        return TournamentSchedule(server).entranceAs("hot_duel_entrance_ticket", GameKind::Duel);
    });
    server.atStart([&server] { DuelReferee::resumeAll(server); });
    server.options.addHelp(
        "Live duels are in the Thunder Arena, on the Events page, and for free behind the Play button. Two "
        "people who choose the same table meet there; after ten seconds alone a scripted rival sits down.");
}
