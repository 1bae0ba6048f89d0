#pragma once

#include "engine/game.h"

#include <QtQml/qqmlregistration.h>

/** What the journey holds back for now. It writes this, others only read; without a journey all is open. */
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

signals:
    void changed();
};
