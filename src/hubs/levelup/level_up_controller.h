#pragma once

#include "engine/component.h"

/** Goes through the levels that the server hasn't paid for yet: for each a dialog, and then its gems. */
class LevelUpController : public Component {
    Q_OBJECT

public:
    using Component::Component;

    int collectedLevel() const; ///< the last one that was paid for
    int rewardOf(int level) const; ///< the gems for reaching it

    Routine showNextLevel();
    /** Now and then, after a new level. */
    Routine askForRating();
    /** The server has paid for a level. */
    Routine onLevelRewardCollected(int level);

signals:
    void levelReached(); ///< it is about to be celebrated
    /** The player has been through all new levels: what they unlock may show now. */
    void leveledUp();

private:
    bool isTimeToRate(int level) const;
};
