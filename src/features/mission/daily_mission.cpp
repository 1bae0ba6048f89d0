#include "daily_mission.h"

#include "data/localization.h"
#include "data/network_time.h"
#include "engine/preferences.h"

DailyMission::DailyMission(Game& game)
    : m_preferences(game.the<Preferences>())
    , m_time(game.the<NetworkTime>())
    , m_texts(game.the<LocalizationManager>())
{
}

void DailyMission::setDailyMission(const dailyMissionClass& mission)
{
    m_mission = mission;
    m_mission.endTime = m_time.now().toLocalTime().date().addDays(1).startOfDay().toUTC();
    m_status = {};
    emit changed();
}

void DailyMission::updateData(const userDailyMissionStatusClass& status)
{
    m_status = status;
    emit changed();
}

QString DailyMission::title() const
{
    if (m_mission.count <= 0) return {};
    return m_texts.tryGetValue("daily_mission_title_" + QString::number(m_mission.missionId)).value_or(QString());
}

double DailyMission::passedPercent() const
{
    return m_mission.count > 0 ? std::clamp(100.0 * m_status.currentCount / m_mission.count, 0.0, 100.0) : 0;
}

std::optional<int> DailyMission::dueMilestone() const
{
    for (int i = std::max(0, m_status.lastCollectedRewardIdx + 1); i < int(m_mission.mileStone.size()); ++i)
        if (m_mission.mileStone[size_t(i)].percent <= passedPercent()) return i;
    return {};
}

bool DailyMission::isCompleted() const
{
    return passedPercent() >= 100 && !dueMilestone();
}

static QString showedKey(int mission)
{
    return "daily_mission_dialog_showed_" + QString::number(mission);
}

bool DailyMission::isInitialDialogShowed() const
{
    return m_preferences.get<int>(showedKey(m_mission.id)) == 1;
}

void DailyMission::setInitialDialogShowed(bool showed)
{
    m_preferences.remove(showedKey(m_mission.id - 1));
    m_preferences.set(showedKey(m_mission.id), int(showed));
}
