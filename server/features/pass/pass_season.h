#pragma once

#include "server/core/player_record.h"

/** One season of the battle pass. Its tiers repeat those of prizes.json. */
struct PassSeason {
    static constexpr auto key = "pass_season";
    static constexpr int minLevel = 14; ///< at which the journey brings it
    static constexpr int spinInterval = 8 * 3600; ///< seconds

    int id = 0;
    qint64 start = 0;
    qint64 finish = 0;
    int tierCount = 0;

    /** The first one begins when it is first asked for, and each is followed by the next at once. */
    static PassSeason current(Server& server);
    static ServerRewards wheel();

    // Tiers go by their places, from 0
    static ServerRewards rewards(int tier, bool premium);
    static int cost(int tier) { return tier < 5 ? 40 : 60; }
    int tierId(int tier) const { return 1000 * id + tier + 1; }
    qint64 unlockTime(int tier) const;

    ServerObjectMap told() const; ///< "battle_pass"

    template <class Fields> void fields(Fields& field)
    {
        field("id", id);
        field("start", start);
        field("finish", finish);
        field("tier_count", tierCount);
    }
};

/** What a player has reached in a season and didn't claim before it ended. */
struct PassLeftovers {
    int seasonId = 0;
    ServerRewards rewards;

    template <class Fields> void fields(Fields& field)
    {
        field("battle_pass_id", seasonId);
        field("user_battle_pass_rewards", rewards);
    }
};

/** What was bought, once more: it outlives a progress that can't be read. */
struct PaidPass {
    static constexpr auto key = "paid_pass";
    qint64 until = 0;

    template <class Fields> void fields(Fields& field) { field("until", until); }
};

/** How far a player is. */
struct PassProgress {
    static constexpr auto key = "pass";

    PassSeason season;
    bool knowsSeason = false; ///< their game has been sent it: else it would take this for the progress of the last one
    int currency = 0;
    bool premium = false;
    std::vector<int> claimedFree, claimedPremium; ///< places of tiers
    qint64 lastSpin = 0;
    std::vector<PassLeftovers> leftovers; ///< the oldest first

    /** In the season that runs now. */
    static PassProgress of(const PlayerRecord& player);

    int level() const; ///< how many tiers are reached
    bool canClaim(int tier, bool ofPremium, qint64 now) const;

    ServerObjectMap told() const; ///< "user_battle_pass"

    template <class Fields> void fields(Fields& field)
    {
        field("season", season);
        field("knows_season", knowsSeason);
        field("currency", currency);
        field("premium", premium);
        field("claimed_free", claimedFree);
        field("claimed_premium", claimedPremium);
        field("last_spin", lastSpin);
        field("leftovers", leftovers);
    }
};
