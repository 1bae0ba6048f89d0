#pragma once

#include "command.h"
#include "engine/component.h"

/**
 * Brings the player's holdings, games and counters up to date, each time the menu opens.
 *
 * What the reply holds is taken in by the `HomeSteps`. One that can't be used leaves everything as the login told it.
 */
class HomeData : public Component {
    Q_OBJECT

public:
    explicit HomeData(Game& game);

    Outcome<Answer<>> request();
    bool hasCome() const { return m_hasCome; } ///< since the login; a slow menu opens without them

    /** While this says no, the server is asked for the season of the battle pass. */
    std::function<bool()> hasBattlePass = [] { return false; };

signals:
    void received();

private:
    bool m_hasCome = false;
};
