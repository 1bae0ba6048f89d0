#pragma once

#include "support/walk.h"

inline void reachTheRaceOffer(Walk& walk, Language language = Language::English)
{
    walk.start({ .language = language, .height = 1920, .veteran = true });
    walk.check(!walk.find("race"), "A race is on before its time");
    walk.skipHours(0.3);
    walk.give("gem", 0);
    walk.clearTheWay();
    walk.tap("race");
}

inline void joinTheRace(Walk& walk)
{
    walk.tap("join");
    walk.see("reward");
    walk.tap("reward");
    walk.see("ownCard");
}

/** Behind the game's back. */
inline void earnRaceTokens(Walk& walk, int tokens)
{
    walk.record().grant({ "raceToken", tokens });
    walk.give("gem", 0);
}
