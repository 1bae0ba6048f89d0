/*
 * Counts a player's won games towards a goal and pays out when it is reached. The GameFinished
 * listener adds wins, the home data and GetWinProgression report them, and CollectWinProgress pays
 * and moves on to the next step. These paths share one KeptWinTrack per player and load it through
 * currentWinTrack, which first replaces a track that has run out.
 */
#include "install_wintrack.h"

#include "server/core/configuration.h"
#include "server/core/events.h"
#include "server/core/scripted_players.h"
#include "server/core/server.h"

namespace {

struct KeptWinTrack {
    static constexpr auto key = "win_track";

    // 0 lies in the past, so a fresh track gets its real deadline on first use.
    qint64 deadline = 0;
    int step = 1;
    int wins = 0; ///< those beyond the goal count for the next step
    int collected = 0;

    /** Its row of steps.json; the last one repeats. */
    ServerObjectMap terms() const
    {
        // Steps count from 1 and rows from 0: with 3 rows, step 2 reads row 1, and step 5 is held
        // to row 2. This needs a step of at least 1 and a list that isn't empty.
        const auto steps = serverFile("wintrack/steps").get<ServerObjectArray>("steps").maps();
        return steps[std::min<size_t>(step, steps.size()) - 1];
    }
    int goal() const { return terms().get<qint32>("goal"); }

    template <class Fields> void fields(Fields& field)
    {
        field("deadline", deadline);
        field("step", step);
        field("wins", wins);
        field("collected", collected);
    }
};

}

/** After its deadline the track begins anew; but a goal that was reached in time waits until it is collected. */
static KeptWinTrack currentWinTrack(PlayerRecord& player)
{
    auto track = player.load<KeptWinTrack>();
    const qint64 now = player.server().now();
    if (now < track.deadline || track.wins >= track.goal()) return track;
    // Step, wins and collected fall back to their defaults. The factor is 64 bits wide because an
    // int would overflow from 597 hours on.
    track = { .deadline = now + serverFile("wintrack/steps").get<qint32>("hours") * qint64(3600'000) };
    player.save(track);
    return track;
}

static ServerObjectMap winTrackOf(PlayerRecord player)
{
    const KeptWinTrack track = currentWinTrack(player);
    ServerObjectMap told = track.terms();
    told.put("progress", std::min(track.wins, track.goal())).put("last_collected_progress", track.collected);
    return told.put("step", track.step).put("deadline", track.deadline);
}

static ServerObjectMap collectWins(Player& asker, const ServerObjectMap&)
{
    PlayerRecord player(asker);
    KeptWinTrack track = currentWinTrack(player);
    // Short of the goal nothing is paid; only the progress seen so far is noted.
    if (track.wins < track.goal()) {
        track.collected = track.wins;
        player.save(track);
        return winTrackOf(player);
    }
    const auto rewards = track.terms().get<ServerObjectMap>("rewards");
    player.grantAll(rewardsIn(rewards));
    // With a goal of 3, 4 wins leave 1 for the next step; collected returns to 0 and the deadline
    // stays.
    player.save(KeptWinTrack { track.deadline, track.step + 1, track.wins - track.goal() });
    return winTrackOf(player).put("claimedRewards", rewards);
}

static void countWin(PlayerRecord player)
{
    KeptWinTrack track = currentWinTrack(player);
    ++track.wins;
    player.save(track);
}

void installWintrack(Server& server)
{
    server.options.addHelp("Every game that is won fills the win track, which begins anew each day: three wins pay.");
    server.homeData.add([](PlayerRecord& player) { return ServerObjectMap().put("win_progression", winTrackOf(player)); });
    server.handler("WinProgression")
        .underItsName()
        .on("GetWinProgression", [](Player& player, const ServerObjectMap&) { return winTrackOf(PlayerRecord(player)); })
        .on("CollectWinProgress", collectWins);
    server.on<GameFinished>([&server](GameFinished& game) {
        if (game.result == "win" && !ScriptedPlayer::find(game.player)) countWin(server.record(game.player));
    });
}
