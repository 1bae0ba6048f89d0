#pragma once

#include "data/reward_data.h"
#include "wire/fields.h"
#include "wire/flag.h"

/** From a login's "giftGrabSettings". */
struct giftGrabSettingsClass {
    int freeTimeout = 0; ///< seconds from the end of one round until the next is free
    QString info;
    int levelRequirement = 0;

    template <class Fields> void fields(Fields& field)
    {
        field(required("free_timeout"), freeTimeout);
        field("info", info);
        field(required("level_req"), levelRequirement);
    }
};

/** The round that runs, or the last one. */
struct GiftGrabStatus {
    static constexpr int free = 0, gold = 1;

    int type = free;
    int level = 1;
    bool revived = false;
    int revivesCount = 0;
    bool lose = false; ///< the last box was empty
    qint64 endTime = 0; ///< in Unix milliseconds; 0 while it runs
    QString prizes; ///< see `getRewardsFromJson`

    bool hasEnded() const { return endTime > 0; }

    template <class Fields> void fields(Fields& field)
    {
        field(required("type"), type);
        field(required("level"), level);
        flag(field, "revived", revived);
        field("revives_count", revivesCount);
        flag(field, "lose", lose);
        field("end_time", endTime);
        field("prizes", prizes);
    }
};

/** The levels of one type of round. */
struct GiftGrabLevels {
    struct Special {
        QString prize;
        int count = 0;
        int level = 0;

        template <class Fields> void fields(Fields& field)
        {
            field(required("prize"), prize);
            field("count", count);
            field("level", level);
        }
    };

    int count = 0;
    std::vector<qint32> jackpots;
    std::vector<Special> specials;

    template <class Fields> void fields(Fields& field)
    {
        field(required("count"), count);
        field("jackpots", jackpots);
        field("specials", goodOnes(specials));
    }
    bool makesSense() const { return count >= 0 && count < 1000; } // each has its place on the screen
};

struct GiftGrabSetup {
    struct Tables {
        GiftGrabLevels free, gold;

        template <class Fields> void fields(Fields& field)
        {
            field(required("0"), free);
            field(required("1"), gold);
        }
    };

    qint64 serverTime = 0;
    Tables levels;
    std::optional<GiftGrabStatus> userStatus;
    std::optional<int> reviveCost;

    template <class Fields> void fields(Fields& field)
    {
        field(required("server_time"), serverTime);
        field(required("levels"), levels);
        field("userStatus", userStatus);
        field("revive_cost", reviveCost);
    }
};

/** What came of opening a box. The message that ends a round which was left has this form too. */
struct GiftGrabPick {
    struct Box {
        QString type; ///< of a reward, or "empty"
        int count = 0;

        template <class Fields> void fields(Fields& field)
        {
            field(required("type"), type);
            field("count", count);
        }
    };

    bool finish = false;
    QString rewards; ///< of a finished round; see `getRewardsFromJson`
    bool empty = false;
    int reviveCost = 0;
    int type = 0;
    int level = 0;
    std::vector<Box> prizes; ///< the chosen box first, then those after it

    template <class Fields> void fields(Fields& field)
    {
        field("finish", finish);
        if (finish) field("rewards", rewards);
        field("empty", empty);
        if (empty) field(required("reviveCost"), reviveCost);
        field("type", type);
        field("level", level);
        field("prizes", prizes);
    }
};
