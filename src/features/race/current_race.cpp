#include "current_race.h"

#include "data/database.h"
#include "data/network_time.h"
#include "data/resource_manager.h"
#include "data/user_data.h"
#include "menu/race_presence.h"

void CurrentRace::set(const RaceEventData& data)
{
    m_data = data;
    the<RacePresence>().setOn(data.state != RaceEventState::None);
    emit changed();
}

bool CurrentRace::isRaceEventActive() const
{
    const QDateTime now = the<NetworkTime>().now();
    return m_data.startTime() < now && now < m_data.endTime();
}

bool CurrentRace::hasEnded() const
{
    return m_data.endTime() < the<NetworkTime>().now();
}

bool CurrentRace::isLevelReached() const
{
    return the<UserData>().level() >= m_data.minLevel;
}

std::optional<ResourceChange> CurrentRace::prizeIn(const ServerObjectMap& rewardObject) const
{
    return the<Database>().get<ResourceManager>().newChange(rewardObject);
}
