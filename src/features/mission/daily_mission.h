#pragma once

#include "data/reward_data.h"
#include "engine/game.h"

#include <QDateTime>

#include "wire/fields.h"

class LocalizationManager;
class NetworkTime;
class Preferences;

/** The numbers of a mission's rewards may come with a fraction, which is dropped. */
template <class Fields> void missionNumber(Fields& field, const char* key, int& whole)
{
    double number = whole;
    field(required(key), number);
    whole = int(std::clamp(number, -2e9, 2e9));
}

/** A reward that a mission promises; of the type none when the game doesn't know it. */
struct MissionReward {
    QString type;
    int count = 0;

    RewardData reward() const { return RewardData::newFrom(type, count).value_or(RewardData()); }

    template <class Fields> void fields(Fields& field)
    {
        field(required("type"), type);
        missionNumber(field, "count", count);
    }
};

/** A part of a mission that pays on its own. */
struct mileStoneClass : MissionReward {
    int percent = 0; ///< of the whole mission

    template <class Fields> void fields(Fields& field)
    {
        MissionReward::fields(field);
        missionNumber(field, "percent", percent);
    }
};

struct dailyMissionClass {
    int id = -1; ///< another one every day
    int missionId = -1; ///< what there is to do
    int count = 0; ///< how often
    std::vector<mileStoneClass> mileStone;
    std::vector<MissionReward> fortuneWheelRewards; ///< empty when the mission has no wheel
    QDateTime endTime; ///< the midnight after it came, where the device is

    template <class Fields> void fields(Fields& field)
    {
        field(required("id"), id);
        field(required("mission_id"), missionId);
        field(required("count"), count);
        field(required("rewards"), asJson(mileStone));
        field("wheel_rewards", fortuneWheelRewards);
    }
};

struct userDailyMissionStatusClass {
    int currentCount = 0;
    int lastCollectedRewardIdx = -1; ///< of the milestones

    template <class Fields> void fields(Fields& field)
    {
        field(required("current_count"), currentCount);
        field(required("last_collected_reward"), lastCollectedRewardIdx);
    }
};

/** The mission of the day, and how far the player is with it. */
class DailyMission : public QObject {
    Q_OBJECT

public:
    explicit DailyMission(Game& game);

    const dailyMissionClass& getDailyMission() const { return m_mission; }
    void setDailyMission(const dailyMissionClass& mission); ///< nothing is known yet of how far the player is with it

    const userDailyMissionStatusClass& userDailyMissionStatus() const { return m_status; }
    void updateData(const userDailyMissionStatusClass& status);

    QString title() const; ///< empty: there is no mission, or the game has no words for it
    bool hasTitle() const { return !title().isEmpty(); }
    double passedPercent() const;
    std::optional<int> dueMilestone() const; ///< the first that is reached and not collected
    bool isCompleted() const;

    /** Whether the player has seen what today's mission is about. */
    bool isInitialDialogShowed() const;
    void setInitialDialogShowed(bool showed);

signals:
    void changed();

private:
    Preferences& m_preferences;
    const NetworkTime& m_time;
    const LocalizationManager& m_texts;
    dailyMissionClass m_mission;
    userDailyMissionStatusClass m_status;
};
