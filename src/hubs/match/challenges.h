#pragma once

#include "engine/component.h"

/** Online games with a chosen player. */
class Challenges : public Component {
    Q_OBJECT

public:
    using Component::Component;

    /**
     * Opens "Match/Challenge/ID", and before that tells analytics of the `event`, if there is one. False, and the player is
     * told, when the match on the screen can't be left for that.
     */
    bool challenge(int userId, const QString& event = {});

signals:
    void answered(int userId, bool challengeCreated);
};
