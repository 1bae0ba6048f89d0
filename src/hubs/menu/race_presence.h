#pragma once

#include "engine/game.h"

/** Whether a race takes the events' place on the menu, so that the board event stays away. Only the race writes it. */
class RacePresence : public QObject {
    Q_OBJECT

public:
    explicit RacePresence(Game&) { }

    /** From the offer of a race until its result has been seen, whatever the player's level. */
    bool isOn() const { return m_on; }
    void setOn(bool on)
    {
        if (std::exchange(m_on, on) != on) emit changed();
    }

signals:
    void changed();

private:
    bool m_on = false;
};
