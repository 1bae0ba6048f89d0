#pragma once

#include "engine/component.h"

/**
 * Brings the menu up to date when its scene opens, lets the player see it, and sets off the `ArrivalSteps`. It lives
 * as long as the scene.
 *
 * A server that keeps silent holds nobody up: the menu opens with what the game knows already, and it goes on asking.
 */
class MenuArrival : public Component {
    Q_OBJECT
    QML_ELEMENT

public:
    using Component::Component;

    Q_INVOKABLE bool isFree() const; ///< the player is; see `ArrivalSteps`

protected:
    void classBegin() override; ///< the scene's views don't exist yet, so they needn't change
    void start() override;

private:
    Routine arrive();
    void homeDataReceived();

    bool m_received = false;
};
