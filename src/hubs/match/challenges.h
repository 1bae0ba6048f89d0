#pragma once

#include "engine/component.h"

/** Online games with a chosen player. */
class Challenges : public Component {
    Q_OBJECT

public:
    using Component::Component;

    /** Opens "Match/Challenge/ID". False, and the player is told, when the match on the screen can't be left for that. */
    bool challenge(int userId);

signals:
    void answered(int userId, bool challengeCreated);
};
