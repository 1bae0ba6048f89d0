#include "daily_mission_bar.h"

#include "daily_mission.h"
#include "data/localization.h"

void DailyMissionBar::start()
{
    connect(&the<DailyMission>(), &DailyMission::changed, this, &DailyMissionBar::changed);
}

QString DailyMissionBar::title() const
{
    if (count() <= 0) return {};
    const QString key = "daily_mission_title_" + QString::number(the<DailyMission>().getDailyMission().missionId);
    return the<LocalizationManager>().tryGetValue(key).value_or(QString());
}

int DailyMissionBar::count() const
{
    return the<DailyMission>().getDailyMission().count;
}

int DailyMissionBar::progress() const
{
    return std::clamp(the<DailyMission>().userDailyMissionStatus().currentCount, 0, std::max(0, count()));
}
