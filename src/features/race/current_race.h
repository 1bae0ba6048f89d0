#pragma once

#include "data/resource.h"
#include "engine/component.h"
#include "race_event_data.h"

/** The race that the server has told of last. Each record replaces it whole; before the first its state is None. */
class CurrentRace : public Component {
    Q_OBJECT

public:
    using Component::Component;

    const RaceEventData& data() const { return m_data; }
    void set(const RaceEventData& data);

    /** By the clock alone, whatever the state. */
    bool isRaceEventActive() const;
    bool hasEnded() const;
    bool isLevelReached() const;

    std::optional<ResourceChange> prizeIn(const ServerObjectMap& rewardObject) const;
    std::optional<ResourceChange> unclaimedReward() const { return prizeIn(m_data.unclaimedReward); }
    std::optional<ResourceChange> joinReward() const { return prizeIn(m_data.joinReward); }

signals:
    void changed();

private:
    RaceEventData m_data;
};
