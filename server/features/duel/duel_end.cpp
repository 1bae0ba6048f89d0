#include "duel_end.h"

#include "duel.h"
#include "server/core/scripted_players.h"
#include "server/core/server.h"
#include "server/hubs/duels/duel_houses.h"
#include "server/hubs/free/free_play.h"
#include "server/hubs/tournaments/tournament_field.h"

/** A draw gives the entrance back. Who plays to the end learns something, even in a loss. */
static ServerRewards duelRewards(const DuelTable& table, const DuelSide& side, const GameFinished& game)
{
    if (game.result == "win") return { { "gem", table.prize }, { "exp", table.exp } };
    ServerRewards rewards;
    if (game.result == "draw") rewards = side.paid;
    if (game.playedOut) rewards.push_back({ "exp", 10 });
    return rewards;
}

static GameFinished duelEndFor(RunningDuel& duel, int player)
{
    const DuelTable& table = duel.table;
    const DuelSide &me = duel.side(player), &rival = duel.rivalOf(player);
    const int score = me.sheet(table.board).total(), rivalScore = rival.sheet(table.board).total();
    const auto standing = std::pair(!duel.hasForfeited(me), score) <=> std::pair(!duel.hasForfeited(rival), rivalScore);
    GameFinished game {
        .player = player,
        .kind = GameKind::Duel,
        .result = standing > 0 ? "win"
            : standing < 0     ? "lose"
                               : "draw",
        .score = score,
        .opponent = rival.player,
        .opponentScore = rivalScore,
        .playedOut = duel.isPlayedOut(),
    };
    game.sheet = duel.sheetOf(player);
    game.rewards = duelRewards(table, me, game);
    return game;
}

/** What other features have added. A duel tells what was in the piggy bank before, not after. */
static ServerObjectMap duelExtrasOf(ServerObjectMap reply)
{
    if (!reply.has("piggy_current")) return reply;
    auto piggy = reply.get<ServerObjectMap>("piggy_current");
    reply.remove("piggy_current");
    return reply.put("piggyRewards", piggy.put("sum_value", piggy.get<qint32>("sum_value") - piggy.get<qint32>("value")));
}

void endDuel(Server& server, RunningDuel& duel)
{
    const DuelTable& table = duel.table;
    const bool offersRevenge = server.the<DuelHouses>().find(table.id).value().second.offersRevenge;
    server.record(duel.sides.front().player).forget<RunningDuel>();
    for (const DuelSide& side : duel.sides) {
        PlayerRecord player = server.record(side.player);
        const GameFinished game = server.tell(duelEndFor(duel, side.player));
        player.grantAll(game.rewards);

        const bool won = game.result == "win";
        if (table.tournamentId() >= 0 && (won || game.playedOut))
            TournamentField(server, TournamentSchedule(server).find(table.tournamentId()).value())
                .addScore(side.player, game.score * (won ? table.scoreMultiplier : 1));

        const auto stateOf = [](const DuelSide& it) { return it.gaveUp ? "gaveUp" : "finished"; };
        ServerObjectMap result = duelExtrasOf(game.reply);
        result.put("result", game.result).put("score", game.score).put("rivalScore", game.opponentScore);
        result.put("playerState", stateOf(side)).put("rivalState", stateOf(duel.rivalOf(side.player)));
        result.put("rewards", write(game.rewards)).put("show_ad", table.isFree() && countFreeGame(player));
        player.save(
            DuelSeat { .result = result, .isNews = true, .rival = offersRevenge ? duel.rivalOf(side.player).player : -1 });
    }
}
