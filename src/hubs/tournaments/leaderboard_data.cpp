/*
 * Turns the server's flat lists into what the leaderboard shows: boosters nested under their
 * bases, and one row for each rank. Lookups by id search the nested form, so they rely on create
 * having run.
 */
#include "leaderboard_data.h"

std::vector<LeaderboardBoosterData> LeaderboardBoosterData::create(std::vector<LeaderboardBoosterData> all)
{
    // Sorting first lets every list built below come out in display order; equal orders keep the
    // server's sequence.
    std::ranges::stable_sort(all, {}, &LeaderboardBoosterData::displayOrder);
    const auto below = [&all](int baseId) {
        std::vector<LeaderboardBoosterData> found;
        for (LeaderboardBoosterData booster : all) {
            // Set on the copy before it is added, so it equals the number already found: the third
            // base gets 2.
            booster.boosterIndex = int(found.size());
            if (booster.baseId == baseId) found.push_back(booster);
        }
        return found;
    };
    auto bases = below(-1);
    for (LeaderboardBoosterData& base : bases)
        base.scoreBoosters = below(base.id);
    return bases;
}

std::optional<LeaderboardBoosterData> LeaderboardData::getScoreBoosterById(int id) const
{
    for (const LeaderboardBoosterData& base : boosters) {
        if (base.id == id) return base;
        for (const LeaderboardBoosterData& variant : base.scoreBoosters)
            if (variant.id == id) return variant;
    }
    return {};
}

std::optional<UserLeaderboardData> UserLeaderboardData::newFrom(const ServerObjectMap& reply, int playerId)
{
    auto standings = read<SentStandings>(reply, "leaderboard_data");
    if (!standings) return {};
    auto& rows = standings->ranks;
    // False sorts before true, so the player leads their rank and unique, which keeps the first,
    // drops the others. Of ranks 1, 2, 2 and 3 with the player second among the 2s, the player's
    // row stays.
    std::ranges::stable_sort(rows, {}, [playerId](const auto& row) { return std::pair(row.rank, row.id != playerId); });
    rows.erase(std::ranges::unique(rows, {}, &LeaderboardProfileData::rank).begin(), rows.end());
    return UserLeaderboardData {
        .users = standings->joined ? std::optional(std::move(rows)) : std::nullopt,
        .isInProcessReward = reply.has("processing_rewards"),
        .hasUnfinishedGame = reply.has("has_active_game") && reply.get<bool>("has_active_game"),
    };
}
