#pragma once

#include "wire/fields.h"

#include <algorithm>

/** One player's race. The scripted rivals need no jobs: where they are follows from the time. Times in Unix milliseconds. */
struct RaceHeat {
    static constexpr auto key = "race";
    static constexpr int winScore = 100;

    struct Rival {
        int id = 0;
        qint64 arrival = 0; ///< perhaps after the end

        template <class Fields> void fields(Fields& field)
        {
            field("id", id);
            field("arrival", arrival);
        }
    };

    qint64 start = 0, end = 0;
    qint64 joined = 0;
    qint64 arrival = 0; ///< the player's; 0 while on the way
    int score = 0;
    bool open = false; ///< from joining until the result is claimed
    std::vector<Rival> rivals;

    /** It is over for the player who has arrived, and then stands still. */
    qint64 overAt() const { return arrival ? arrival : end; }
    bool runsAt(qint64 now) const { return open && now < overAt(); }

    int scoreOf(const Rival& rival, qint64 now) const
    {
        const qint64 flown = std::clamp(std::min(now, overAt()), joined, rival.arrival) - joined;
        return int(winScore * flown / (rival.arrival - joined));
    }
    /** The place of whoever arrives at that moment. Those who come together share it. */
    int rankAt(qint64 moment) const
    {
        return 1 + int(std::ranges::count_if(rivals, [&](const Rival& rival) { return rival.arrival < moment; }));
    }

    template <class Fields> void fields(Fields& field)
    {
        field("start", start);
        field("end", end);
        field("joined", joined);
        field("arrival", arrival);
        field("score", score);
        field("open", open);
        field("rivals", rivals);
    }
};
