#include "daily_mission_bar.h"

#include "daily_mission.h"
#include "data/localization.h"

void DailyMissionBar::start()
{
    connect(&the<DailyMission>(), &DailyMission::changed, this, &DailyMissionBar::changed);
}

QString DailyMissionBar::title() const
{
    return the<DailyMission>().title();
}

QString DailyMissionBar::description() const
{
    if (title().isEmpty()) return {};
    return the<LocalizationManager>().of("daily_mission_" + QString::number(missionId()), { count() });
}

int DailyMissionBar::missionId() const
{
    return the<DailyMission>().getDailyMission().missionId;
}

QDateTime DailyMissionBar::endTime() const
{
    return the<DailyMission>().getDailyMission().endTime;
}

int DailyMissionBar::count() const
{
    return the<DailyMission>().getDailyMission().count;
}

int DailyMissionBar::progress() const
{
    return std::clamp(the<DailyMission>().userDailyMissionStatus().currentCount, 0, std::max(0, count()));
}
