/*
 * Tells the game which tournaments there are for a player. The same list goes out with the user
 * data and in answer to TOUR_GetData. tournamentsFor takes the schedule's listed tournaments,
 * leaves out those that isFor rejects, and joins each one's terms with its leaderboard and the
 * player's last free play. When the server starts, the schedule is begun and the ends of unsettled
 * tournaments are planned again.
 */
#include "install_tournaments.h"

#include "fake_tournament.h"
#include "server/core/server.h"
#include "tournament_field.h"

// Puts together what stays the same for every player: times, level limit, ranking and prize size.
// What depends on the player is added in tournamentsFor.
static ServerObjectMap termsOf(Server& server, const ServerTournament& tournament)
{
    const TournamentSeries& series = *tournament.series;
    ServerObjectMap terms;
    terms.put("id", tournament.id).put("leaderboard_id", tournament.id);
    terms.put("identifier", series.identifier).put("game_data_id", series.gameDataId);
    terms.put("active_time", tournament.active).put("start_time", tournament.start);
    terms.put("finish_time", tournament.finish).put("deactive_time", tournament.deactive);
    terms.put("min_level", series.minLevel);
    // True for at most the series that the option names, so the flag can be tried out without
    // changing the schedule.
    terms.put("is_battle_pass_exclusive", series.identifier == server.options.value("premium-tournament"));
    terms.put("display_order", series.displayOrder).put("promotion", int(series.promoted));
    // What a game costs is told with its kind. These say something else, so that whoever goes by them is found out
    terms.put("entrance_ticket", series.entrance + 1).put("free_entrance", series.freeEntrance ? 0 : 3600);
    terms.put("golden_ticket_entrance", int(series.kind == GameKind::Ladder || series.kind == GameKind::DeckGrid));
    // Whether the series has a level limit for new users decides both fields, so the number and
    // the word agree.
    terms.put("mode_id", series.newUsersUpTo ? 1 : 2).put("mode", series.newUsersUpTo ? "newUser" : "normal");
    return terms.put("ranking_type", series.sums ? "sum" : "max").put("prize_size", series.prizeSize);
}

/** Cups for new players are for those who are, and for whoever has entered and outgrows them meanwhile. */
static bool isFor(const PlayerRecord& player, const ServerTournament& tournament)
{
    const std::optional<int> lastLevel = tournament.series->newUsersUpTo;
    // Having entered is read from the last free play, which is 0 until the first one.
    const bool hasEntered = TournamentField(player.server(), tournament).lastFreePlay(player.id()) > 0;
    // With a last level of 10, a new user who entered at level 9 still sees the cup at level 12,
    // while one who reaches 12 without entering doesn't. Players who never had the new-user offer
    // don't see it at all.
    return !lastLevel || (FakeTournament(player).wasOffered() && (hasEntered || player.level() <= *lastLevel));
}

static ServerObjectMap tournamentsFor(PlayerRecord& player)
{
    Server& server = player.server();
    ServerObjectArray list;
    for (const ServerTournament& tournament : TournamentSchedule(server).listed()) {
        if (!isFor(player, tournament)) continue;
        const auto prizes = ServerObjectMap().put("rewards", write(tournament.series->prizes));
        // The event carries the player, the tournament and the prizes out, and comes back with the
        // leaderboard and the tokens. This code doesn't need to know who fills them in.
        const LeaderboardListing listing = server.tell(LeaderboardListing { player.id(), tournament, prizes });
        auto entry = ServerObjectMap().put("tournament", termsOf(server, tournament).put("snl_tokens", listing.boardTokens));
        entry.put("leaderboard", listing.leaderboard);
        // The game gets the moment of the last free play, in the server's milliseconds, and not
        // the time left.
        entry.put("last_free_play", TournamentField(server, tournament).lastFreePlay(player.id()));
        list.add(entry.put("next_start_time", tournament.nextStart));
    }
    return ServerObjectMap().put("new_tournaments", list);
}

void installTournaments(Server& server)
{
    server.options.addHelp(
        "Tournaments come round every 29 hours from the server's first start, so each day has others at the same hour. "
        "The ladder Pirate Cove ends four hours after it: play it, and --hours-later 4 brings its podium and its prize. "
        "Desert Nights has a target. For six hours only the league runs, and the menu has room for the banners of offers "
        "and features: --hours-later 10.");
    server.options.add({ "premium-tournament",
        "This tournament, such as desert_nights, is listed as one for holders of the premium battle pass.", "IDENTIFIER" });
    server.atStart([&server] {
        // The schedule goes first, because planEnds looks up each unsettled tournament in it.
        TournamentSchedule(server).begin();
        TournamentField::planEnds(server);
    });
    server.userData.add(tournamentsFor);
    server.handler("TournamentsRequestHandler")
        .underItsName()
        .on("TOUR_GetData", [](Player& player, const ServerObjectMap&) {
            // The request brings a Player, while the list is made from a record, as the user data
            // hands it over.
            PlayerRecord record(player);
            return tournamentsFor(record);
        });
}
