#pragma once

#include "data/reward_data.h"

/** A gift on the month's track. */
struct MonthReward {
    int day = 0;
    std::vector<RewardData> rewards;
    bool opened = false;
    QString look; ///< its pictures are this and "_body" or "_head"
};

/** Where the player stands on both tracks. Days count from 1, those of the weeks over all rows. */
struct CalendarData {
    int monthDay = 0;
    int weekDay = 0;
    std::vector<MonthReward> monthRewards; ///< the last one ends the month
    std::vector<std::vector<RewardData>> weekRewards;

    /** Nothing when it can't be read, or has no place for today. */
    static std::optional<CalendarData> from(const ServerObjectMap& login);
};
