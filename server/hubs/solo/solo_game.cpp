/*
 * Carries a solo game from its entrance through its dice to its end, for free games, tournaments
 * and the fake tournament. SoloGames loads a game, calls one of these methods and saves the
 * result, so the methods change the game in place and refuse by an error text or reply. Prices and
 * the winner's reward come from the "game_data" row that gameDataId names. Other features take
 * part through events: they can refuse a beginning, add to a shown record, and change the rewards
 * and reply of an end.
 */
#include "solo_game.h"

#include "rules/sheet.h"
#include "server/core/configuration.h"
#include "server/core/server.h"
#include "server/hubs/free/free_play.h"
#include "server/hubs/tournaments/fake_tournament.h"
#include "server/hubs/tournaments/tournament_field.h"

static constexpr int experienceForASoloGame = 20;

namespace {

/** A row of "game_data". */
struct SoloStakes {
    int id = -1, extraRollPrice = 0, restartRoundPrice = 0;
    ServerRewards winnerReward; ///< for reaching the board's target

    static SoloStakes of(int gameDataId)
    {
        static const auto all = readEach<SoloStakes>(configuration(), "game_data");
        const auto stakes = std::ranges::find(all, gameDataId, &SoloStakes::id);
        // An id without a row gives prices of 0 and no reward.
        return stakes == all.end() ? SoloStakes() : *stakes;
    }

    template <class Fields> void fields(Fields& field)
    {
        field("id", id);
        field("extra_roll_price", extraRollPrice);
        field("restart_round_price", restartRoundPrice);
        field("winner_reward", asJson(winnerReward));
    }
};

/** A player's best game in one tournament, or in the free games of one kind. */
struct SoloBest {
    static constexpr auto key = "ladder_best";

    int score = 0;

    template <class Fields> void fields(Fields& field) { field("score", score); }
};

}

// ---- what is listed

static ServerObjectMap soloEntry(int id, int gameDataId, int tickets, int freeEntrance)
{
    auto entry = ServerObjectMap().put("id", id).put("game_data_id", gameDataId);
    return entry.put("entrance_ticket", tickets).put("free_entrance", freeEntrance);
}

int soloEntryIdOf(int tournamentId)
{
    // The offset keeps these entries apart from the tournaments' own ids: tournament 7 is listed
    // as 50007.
    return 50'000 + tournamentId;
}

ServerObjectMap soloEntryOf(const ServerTournament& tournament)
{
    const TournamentSeries& series = *tournament.series;
    return soloEntry(soloEntryIdOf(tournament.id), series.gameDataId, series.entrance, series.freeEntrance * 60)
        .put("tournament_id", tournament.id);
}

ServerObjectMap freeSoloEntry(int id, int gameDataId)
{
    return soloEntry(id, gameDataId, 0, 0);
}

void ServerSoloGame::setTournament(int askedFor)
{
    // Requests use -1 for the fake tournament, but here -1 is noTournament. Kept as it came, the
    // game would pass for a free one.
    tournamentId = askedFor == FakeTournament::id ? fakeTournament : askedFor;
}

bool ServerSoloGame::stillCounts(Server& server) const
{
    // Neither kind has a tournament in the schedule to run out, so these games stay open until
    // they are ended.
    if (isFree() || isFake()) return true;
    const auto tournament = TournamentSchedule(server).find(tournamentId);
    return tournament && tournament->isRunning(server.now());
}

ServerObjectMap ServerSoloGame::card() const
{
    auto card = ServerObjectMap().put("game_data_id", gameDataId).put("created", created).put("last_played", lastPlayed);
    if (!isFree()) card.put("tournament_id", tournamentId);
    return card;
}

// ---- in and out

QString ServerSoloGame::enter(PlayerRecord& player, GameKind kind, const ServerObjectMap& request)
{
    Server& server = player.server();
    // Set before the checks, which does no harm on a refusal: SoloGames::opening() then returns
    // without saving the game.
    created = lastPlayed = server.now();
    if (isFree() && !isFreeGameOn(kind)) return "free_game_is_not_active";
    if (isFake() && kind == GameKind::Ladder) {
        gameDataId = FakeTournament::gameDataId;
        return FakeTournament(player).enter();
    }
    const auto tournament = TournamentSchedule(server).find(tournamentId);
    // Past this line a game that isn't free has a tournament of the right kind, which the
    // dereferences below rely on.
    if (!isFree() && (!tournament || tournament->series->kind != kind)) return "tournament_is_not_running";

    // Other features are asked before the tournament's entrance is taken, so their refusal leaves
    // the field untouched.
    const QString refusal = server.tell(GameBeginning { player.id(), kind, request }).refusal;
    // A free game is done here and keeps the gameDataId that its opener gave it.
    if (!refusal.isEmpty() || isFree()) return refusal;
    gameDataId = tournament->series->gameDataId;
    return TournamentField(server, *tournament).enter(player.id());
}

static PlayedSheet playedSheetOf(const ServerSoloGame& game, const Sheet& sheet)
{
    // Free and fake games hand over an empty sheet, so listeners get no cells of theirs.
    return game.isFree() || game.isFake() ? PlayedSheet() : PlayedSheet { game.id, sheet.stored() };
}

ServerObjectMap ServerSoloGame::shown(const PlayerRecord& player, const Sheet& sheet, const ServerObjectMap& record) const
{
    return player.server().tell(SheetShown { player.id(), playedSheetOf(*this, sheet) }).addedTo(record);
}

ServerObjectMap ServerSoloGame::end(PlayerRecord& player, GameKind kind, const Sheet& sheet, int target, bool playedOut)
{
    Server& server = player.server();
    const int total = sheet.total();
    // SoloGames::act() sees this after the action and drops the game instead of keeping it.
    isOver = true;
    // The fake tournament leaves early: no GameFinished is told, no experience granted and no best
    // score saved.
    if (isFake()) { // its only prize is that of the tournament
        FakeTournament(player).finish(total);
        auto reply = ServerObjectMap().put("final_score", total).put("is_best", true).put("last_high_score", 0);
        return reply.put("rewards", ServerObjectArray()).put("show_ad", false);
    }
    // Meeting the target exactly is enough: 200 of 200 wins. A game given up at 250 still counts
    // as "lose" and earns nothing here, though its score is recorded below.
    const bool reached = playedOut && total >= target;
    ServerRewards rewards = reached ? SoloStakes::of(gameDataId).winnerReward : ServerRewards();
    if (playedOut) rewards.push_back(ServerReward::named("exp", experienceForASoloGame));
    // The event comes back with what the listeners made of it. From here on end.rewards counts,
    // not the local rewards, both for the grant and for the reply.
    const GameFinished end = server.tell(GameFinished {
        .player = player.id(),
        .kind = kind,
        .result = reached ? "win" : "lose",
        .score = total,
        .playedOut = playedOut,
        .rewards = rewards,
        .sheet = playedSheetOf(*this, sheet),
    });
    player.grantAll(end.rewards);

    // Free games share one best score per kind, while each tournament has its own.
    const QString name = isFree() ? nameOf(kind) : QString::number(tournamentId);
    // Read before the save, since the reply compares with the old best. With 180 kept and a total
    // of 210, the reply has "is_best" true and "last_high_score" 180, and 210 is saved. An equal
    // score is no new best.
    const int best = player.load<SoloBest>(name).score;
    player.save(SoloBest { std::max(best, total) }, name);
    if (const auto tournament = TournamentSchedule(server).find(tournamentId))
        TournamentField(server, *tournament).addScore(player.id(), total);

    auto reply = ServerObjectMap().put("final_score", total).put("is_best", total > best).put("last_high_score", best);
    // The order of the conditions matters: countFreeGame() is called only for a free game that was
    // played out.
    reply.put("rewards", write(end.rewards)).put("show_ad", isFree() && playedOut && countFreeGame(player));
    joinShare(reply, end.reply);
    return reply;
}

// ---- the dice

ServerObjectMap ServerSoloGame::roll(PlayerRecord& player, const ServerObjectMap& request)
{
    const int held = request.get<qint32>("held_dice_mask");
    if (!round.canRoll() || !round.canHold(held)) return refuse("no_such_roll");
    round.roll(held, player.server().random());
    // An empty reply means success. SoloGames::withRound() then adds the changed round to it.
    return {};
}

ServerObjectMap ServerSoloGame::extraRoll(PlayerRecord& player, const ServerObjectMap& request)
{
    const int held = request.get<qint32>("held_dice_mask");
    // The roll and the held dice are checked before the charge, so a refused request costs no
    // gems.
    if (!round.canExtraRoll() || !round.canHold(held)) return refuse("no_such_roll");
    // A free extra roll skips the charge altogether, because the right side isn't evaluated.
    if (!round.isExtraRollFree() && !player.charge("gem", SoloStakes::of(gameDataId).extraRollPrice))
        return refuse("not enough gem");
    round.extraRoll(held, player.server().random());
    return {};
}

ServerObjectMap ServerSoloGame::resetRound(PlayerRecord& player, const ServerObjectMap&)
{
    if (!round.canReset()) return refuse("no_such_reset");
    // Charged only once the reset is known to be possible, and the round stays as it was if the
    // gems don't suffice.
    if (!player.charge("gem", SoloStakes::of(gameDataId).restartRoundPrice)) return refuse("not enough gem");
    round.reset();
    return {};
}
