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
    addArena(server);
    server.atStart([&server] { DuelReferee::resumeAll(server); });
    server.options.addHelp(
        "Live duels are in the Thunder Arena, on the Events page, and for free behind the Play button. Two "
        "people who choose the same table meet there; after ten seconds alone a scripted rival sits down.");
}
