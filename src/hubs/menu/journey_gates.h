#pragma once

#include "engine/game.h"

#include <QtQml/qqmlregistration.h>

/**
 * What the journey holds back for now. It writes this, others only read; without a journey all is open.
 *
 * A feature that a tier unlocks (server/features/journey/login/journey.json) flies to its place in the menu. One line in
 * its icon, button or bar names that place, by the feature's type:
 *
 *     FlightTarget { resource: "social" }
 *
 * Without one, what lives on the events' or the clan's tab flies to that tab. The place of "battlePass" has to show as soon
 * as the journey is `complete`; while there is none, the player is told that no season runs.
 */
class JourneyGates : public QObject {
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON
    Q_PROPERTY(bool complete MEMBER complete NOTIFY changed)
    Q_PROPERTY(bool social MEMBER social NOTIFY changed)
    Q_PROPERTY(bool blog MEMBER blog NOTIFY changed)

public:
    explicit JourneyGates(Game&) { }
    static JourneyGates* create(QQmlEngine* engine, QJSEngine*) { return singleFor<JourneyGates>(engine); }

    bool complete = true; ///< the battle pass may take the journey's place
    bool social = true;
    bool blog = true;
    /** Tiers are being claimed or presented. That is a busy condition, too. */
    std::function<bool()> isPending = [] { return false; };

signals:
    void changed();
};
