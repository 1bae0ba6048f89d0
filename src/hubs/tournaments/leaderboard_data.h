#pragma once

#include "data/user_profile_data.h"
#include "leaderboard_reward_manager.h"

/** Multiplies a game's score. A base booster is that of one day; its variants are the stronger ones that gems buy. */
struct LeaderboardBoosterData {
    int id = -1;
    int baseId = -1; ///< -1: it is a base
    int multiplier = 1;
    int gemCost = 0;
    int displayOrder = 0;
    int boosterIndex = 0; ///< among the bases, or among the variants of its base
    std::vector<LeaderboardBoosterData> scoreBoosters {}; ///< the variants, in display order

    bool isFree() const { return gemCost <= 0; }
    QString toString() const { return 'X' + QString::number(multiplier); }

    /** The bases of a flat list, each with its variants. A variant without a base is dropped. */
    static std::vector<LeaderboardBoosterData> create(std::vector<LeaderboardBoosterData> all);

    template <class Fields> void fields(Fields& field)
    {
        field(required("id"), id);
        field(required("base_id"), baseId);
        field(required("multiplier"), multiplier);
        field(required("gem_cost"), gemCost);
        field(required("display_order"), displayOrder);
    }
};

/** What comes of a leaderboard with the list of tournaments: prizes and boosters. It is only ever read. */
struct LeaderboardData {
    LeaderboardRewardManager rewardManager;
    std::vector<LeaderboardBoosterData> boosters; ///< the bases
    int activeBoosterId = -1;

    std::optional<LeaderboardBoosterData> getScoreBoosterById(int id) const;
    std::optional<LeaderboardBoosterData> currentBooster() const { return getScoreBoosterById(activeBoosterId); }

    template <class Fields> void fields(Fields& field)
    {
        std::vector<LeaderboardRewardData> rows;
        field("boosters", goodOnes(boosters));
        field("active_booster_id", activeBoosterId);
        field("rewards", goodOnes(rows));
        boosters = LeaderboardBoosterData::create(std::move(boosters));
        rewardManager = LeaderboardRewardManager(rows);
    }
};

struct LeaderboardProfileData : UserProfileData {
    int score = 0;
    int rank = 0; ///< from 1

    template <class Fields> void fields(Fields& field)
    {
        UserProfileData::fields(field);
        field("score", score);
        field("rank", rank);
    }
};

/** A ranking as the server sends it. It has rows only for those who take part. */
struct SentStandings {
    bool joined = false;
    std::vector<LeaderboardProfileData> ranks;

    template <class Fields> void fields(Fields& field)
    {
        field(required("user_joined_tournament"), joined);
        if (joined) field(required("ranks"), goodOnes(ranks));
    }
};

/** The reply to "TOUR_GetLeaderboard". */
struct UserLeaderboardData {
    /** One for each rank, in order; of several with the same, the player. None before the first game. */
    std::optional<std::vector<LeaderboardProfileData>> users;
    bool isInProcessReward = false; ///< the server is still giving out the prizes
    bool hasUnfinishedGame = false;

    static std::optional<UserLeaderboardData> newFrom(const ServerObjectMap& reply, int playerId);
};
