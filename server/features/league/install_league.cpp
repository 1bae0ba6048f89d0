#include "install_league.h"

#include "league_boosters.h"
#include "server/core/scripted_players.h"
#include "server/core/server.h"
#include "server/hubs/tournaments/tournament_field.h"

static int todaysBooster(const PlayerRecord& player)
{
    return LeagueBooster::freeOn(player.load<LeagueStreak>().dayOn(player.server().today())).id;
}

static ServerObjectMap leagueLeaderboard(Player& player, const ServerObjectMap&)
{
    const auto league = TournamentSchedule(player.server()).visible(GameKind::Online);
    if (!league) return refuse("tournament_is_not_running");
    return ServerObjectMap()
        .put("lb_data", TournamentField(player.server(), *league).leaderboardFor(player.id().value()))
        .put("lb_active_booster_id", todaysBooster(PlayerRecord(player)));
}

/** Empty, or why not. */
static QString enterLeague(PlayerRecord player, int boosterId)
{
    Server& server = player.server();
    const auto league = TournamentSchedule(server).visible(GameKind::Online);
    if (!league) return "tournament_is_not_running";

    const auto streak = player.load<LeagueStreak>();
    const int today = streak.dayOn(server.today());
    const LeagueBooster* booster = LeagueBooster::find(boosterId);
    const int yesterday = streak.dayOn(server.today().addDays(-1)); // the screen may have been opened before midnight
    if (!booster || (booster->day != today && booster->day != yesterday)) return "no_such_booster";

    if (const QString refusal = TournamentField(server, *league).enter(player.id()); !refusal.isEmpty()) return refusal;
    if (booster->gemCost > 0 && !player.charge("gem", booster->gemCost)) return "not enough gem";
    player.save(LeagueStreak { server.today().toJulianDay(), today });
    return {};
}

/** Every online game that was played out or won counts. Its booster does, too, unless it was lost. */
static void scoreForLeague(Server& server, const GameFinished& game)
{
    if (game.kind != GameKind::Online || ScriptedPlayer::find(game.player)) return;
    const auto league = TournamentSchedule(server).visible(GameKind::Online);
    if (!league || !league->isRunning(server.now()) || server.record(game.player).level() < league->series->minLevel) return;
    if (!game.playedOut && game.result != "win") return;

    const LeagueBooster* booster = game.result == "lose" ? nullptr : LeagueBooster::find(game.boosterId);
    TournamentField(server, *league).addScore(game.player, game.score * (booster ? booster->multiplier : 1));
}

void installLeague(Server& server)
{
    server.options.addHelp(
        "The premier league is beside Play, but for an hour between two. Online games count for it, and more with a "
        "booster from its screen.");
    server.handler("LeaderboardRequestHandler").on("NORMAL_GetLeaderboard", leagueLeaderboard);
    server.userData.add([&server](PlayerRecord&) {
        return TournamentSchedule(server).entranceAs("turn_based_entrance_ticket", GameKind::Online);
    });
    server.on<LeaderboardListing>([&server](LeaderboardListing& listing) {
        if (listing.tournament.series->kind != GameKind::Online) return;
        listing.leaderboard.put("boosters", write(LeagueBooster::all()));
        listing.leaderboard.put("active_booster_id", todaysBooster(server.record(listing.player)));
    });
    server.on<GameBeginning>([&server](GameBeginning& game) {
        if (game.kind != GameKind::Online || !game.request.has("booster_id")) return; // without one a game is free
        game.boosterId = game.request.get<qint32>("booster_id");
        if (game.refusal.isEmpty()) game.refusal = enterLeague(server.record(game.player), game.boosterId);
    });
    server.on<GameFinished>([&server](GameFinished& game) { scoreForLeague(server, game); });
    server.forVeteran(
        "league", [&server](PlayerRecord& player) { player.save(LeagueStreak { server.today().toJulianDay(), 2 }); });
}
