/*
 * Runs the simulated tournament as a row of states: Due, Playing, Played, Over. The state lies in
 * a setting of the player, while FakeEntry holds the offer and the score. offer sets the start,
 * enter and finish move on, and claim pays and ends it. The leaderboard is computed from the
 * player's score alone.
 */
#include "fake_tournament.h"

#include "server/core/configuration.h"
#include "server/core/scripted_players.h"
#include "server/core/server.h"
#include "tournament_schedule.h"
#include "wire/json.h"

namespace {

struct FakeEntry {
    static constexpr auto key = "fake_tournament";
    bool offered = false;
    int score = 0;

    template <class Fields> void fields(Fields& field)
    {
        field("offered", offered);
        field("score", score);
    }
};

/** The prizes as the game is told of them. */
struct FakePrizes {
    std::vector<SeriesPrize> rows;

    template <class Fields> void fields(Fields& field) { field("value", asJson(rows)); }
};

}

FakeTournament::State FakeTournament::state() const
{
    // A player without the setting counts as 3, which is Over.
    return State(m_player.setting("PhysicalGame", "FakeTournamentState").value_or("3").toInt());
}

void FakeTournament::setState(State state)
{
    m_player.set("PhysicalGame", "FakeTournamentState", QString::number(state));
}

void FakeTournament::offer(bool isOffered)
{
    setState(isOffered ? Due : Over);
    m_player.save(FakeEntry { .offered = isOffered });
}

bool FakeTournament::wasOffered() const
{
    return m_player.load<FakeEntry>().offered;
}

QString FakeTournament::enter()
{
    // Relies on the order of the states. Playing is let in as well, so a game that was broken off
    // can be begun again.
    if (state() > Playing) return "tournament_is_not_running";
    setState(Playing);
    return {};
}

void FakeTournament::finish(int score)
{
    setState(Played);
    // The whole entry is replaced, so `offered` has to be given again or wasOffered would turn
    // false.
    m_player.save(FakeEntry { .offered = true, .score = score });
}

ServerObjectMap FakeTournament::leaderboard() const
{
    const int score = m_player.load<FakeEntry>().score;
    ServerObjectArray ranks;
    int rank = 1;
    ranks.add(m_player.profile().put("rank", rank).put("score", score));
    for (const ScriptedPlayer& rival : ScriptedPlayer::all()) {
        if (rank > rivals) break;
        // The gap grows by 8% of the score with each rank. For 1000 points the first rival is 3 +
        // 8 = 11% behind and gets 890, the next 810 and the ninth 250.
        const int behind = score * (3 + 8 * rank) / 100;
        ranks.add(m_player.server().record(rival.id).profile().put("rank", ++rank).put("score", score - behind));
    }
    return ServerObjectMap().put("user_joined_tournament", true).put("ranks", ranks);
}

bool FakeTournament::claim()
{
    if (state() != Played) return false;
    const auto told = ServerObjectMap().put("value", serverVariable("fake_tournament_rewards"));
    const auto prizes = read<FakePrizes>(told).value();
    const auto first = std::ranges::find(prizes.rows, 1, &SeriesPrize::position);
    // Without a row for position 1 nothing is granted, yet the tournament still ends and the claim
    // counts as made.
    if (first != prizes.rows.end()) m_player.grant(first->reward);
    setState(Over);
    return true;
}
