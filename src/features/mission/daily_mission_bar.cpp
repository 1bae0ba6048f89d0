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
    const int kind = the<DailyMission>().getDailyMission().missionId;
    return the<LocalizationManager>().of("daily_mission_" + QString::number(kind), { count() });
}

QString DailyMissionBar::picture() const
{
    return QStringList { "dice", "trophy", "star" }.value(the<DailyMission>().getDailyMission().missionId - 1, "dice");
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
