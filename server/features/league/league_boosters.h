#pragma once

#include "wire/fields.h"

#include <QDate>

/** Each day of a streak has a free booster, and stronger variants of it for gems. */
struct LeagueBooster {
    int id = -1;
    int baseId = -1;
    int multiplier = 1;
    int gemCost = 0;
    int day = 0; ///< from 0

    static const std::vector<LeagueBooster>& all();
    static const LeagueBooster* find(int id);
    static const LeagueBooster& freeOn(int day);

    template <class Fields> void fields(Fields& field)
    {
        field("id", id);
        field("base_id", baseId);
        field("multiplier", multiplier);
        field("gem_cost", gemCost);
        field("display_order", id);
    }
};

/** For how many days in a row a player has entered the league. */
struct LeagueStreak {
    static constexpr auto key = "league_streak";
    qint64 lastDate = 0; ///< as a Julian day
    int lastDay = 0; ///< of the streak, on that date

    int dayOn(QDate date) const;

    template <class Fields> void fields(Fields& field)
    {
        field("last_date", lastDate);
        field("last_day", lastDay);
    }
};
