#include "install_duel.h"

#include "arena.h"
#include "duel_lobby.h"
#include "duel_referee.h"
#include "server/core/server.h"

static Handler::Answer inADuel(ServerObjectMap (DuelReferee::*answer)(const ServerObjectMap&))
{
    return [answer](Player& player, const ServerObjectMap& request) {
        auto referee = DuelReferee::of(player.server(), player.id().value());
        return referee ? (*referee.*answer)(request) : rejectInDuel("no_game");
    };
}

static ServerObjectMap duelResult(Player& player, const ServerObjectMap&)
{
    PlayerRecord record(player);
    auto seat = record.load<DuelSeat>();
    if (seat.result.isEmpty()) return rejectInDuel("no_result");
    seat.isNews = false;
    record.save(seat);
    return seat.result.put("revenge", player.server().the<DuelLobby>().canAskForRevenge(record.id(), seat.rival));
}

/** Whoever has closed the game in a duel reads what became of it. */
static ServerObjectMap lostDuel(PlayerRecord& player)
{
    auto seat = player.load<DuelSeat>();
    if (!std::exchange(seat.isNews, false)) return {};
    player.save(seat);
    return ServerObjectMap().put("has_lost_duel", seat.result.get<QString>("result") == "lose");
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
    server.on<LoggedIn>([&server, &lobby](const LoggedIn& it) {
        if (auto left = DuelReferee::of(server, it.player)) left->giveUp({}); // there is no way back into it
        lobby.forget(it.player);
    });
    server.userData.add(lostDuel);
    addArena(server);
    server.atStart([&server] { DuelReferee::resumeAll(server); });
    server.options.addHelp(
        "Live duels are in the Thunder Arena, on the Events page, and for free behind the Play button. Two "
        "people who choose the same table within ten seconds meet there; who stays alone gets a scripted rival.");
}
