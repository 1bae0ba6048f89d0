#pragma once

#include "data/unix_time.h"
#include "data/user_profile_data.h"

namespace RaceEventStates {
Q_NAMESPACE

enum class RaceEventState {
    None, ///< no race for this player
    InProgressButNotJoined,
    InProgressAndJoined,
    ShouldSeePreviousEvent, ///< the player's race is over, and its result is still to be seen
};
Q_ENUM_NS(RaceEventState)

}
using RaceEventStates::RaceEventState;

struct RaceEventPlayerData {
    ServerObjectMap profile;
    int score = 0; ///< in race tokens
    std::optional<int> rank; ///< from 1

    /** A racer whose profile can't be read flies all the same. */
    std::optional<UserProfileData> profileData() const { return read<UserProfileData>(profile.record()); }

    template <class Fields> void fields(Fields& field)
    {
        field("profile", profile);
        field("score", score);
        field("rank", rank);
    }
};

/** A race as the server describes it. Its prizes are reward objects: `CurrentRace` knows what they mean. */
struct RaceEventData {
    RaceEventState state = RaceEventState::None;
    int yourIndex = -1;
    int winScore = 0;
    int minLevel = 0;
    qint64 startDate = 0, endDate = 0; ///< in Unix milliseconds
    std::vector<RaceEventPlayerData> players; ///< in the order of their lanes
    std::vector<ServerObjectMap> rewards;
    ServerObjectMap unclaimedReward, joinReward;

    QDateTime startTime() const { return fromUnixTime(startDate); }
    QDateTime endTime() const { return fromUnixTime(endDate); }
    int yourScore() const { return size_t(yourIndex) < players.size() ? players[size_t(yourIndex)].score : 0; }
    bool isPlayersOwn() const
    {
        return state == RaceEventState::InProgressAndJoined || state == RaceEventState::ShouldSeePreviousEvent;
    }

    template <class Fields> void fields(Fields& field)
    {
        field(required("state"), state);
        field(required("your_index"), yourIndex);
        field(required("win_score"), winScore);
        field(required("min_level"), minLevel);
        field(required("start_date"), startDate);
        field(required("end_date"), endDate);
        field("players", players);
        field("rewards", rewards);
        field("unclaimed_reward", unclaimedReward);
        field("join_reward", joinReward);
    }
};

/** The reply to a claim. */
struct RaceClaim {
    RaceEventData newRaceData;
    ServerObjectMap reward;

    template <class Fields> void fields(Fields& field)
    {
        field(required("new_race_data"), newRaceData);
        field("reward", reward);
    }
};

/** The preference that holds the score which the airplane in that lane has shown last; -1: none. */
inline QString airplaneKey(size_t lane)
{
    return "airplane" + QString::number(lane);
}
