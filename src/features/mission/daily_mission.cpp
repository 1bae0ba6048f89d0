#include "daily_mission.h"

#include "data/server_clock.h"
#include "engine/preferences.h"

DailyMission::DailyMission(Game& game)
    : m_preferences(game.the<Preferences>())
    , m_clock(game.the<ServerClock>())
{
}

void DailyMission::setDailyMission(const dailyMissionClass& mission)
{
    m_mission = mission;
    m_mission.endTime = m_clock.getServerClock().toLocalTime().date().addDays(1).startOfDay();
    emit changed();
}

void DailyMission::updateData(const userDailyMissionStatusClass& status)
{
    m_status = status;
    emit changed();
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
