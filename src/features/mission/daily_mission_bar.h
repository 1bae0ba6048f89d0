#pragma once

#include "engine/component.h"

#include <QDateTime>

/** How far the player is with the mission of the day. */
class DailyMissionBar : public Component {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString title READ title NOTIFY changed) ///< empty: there is no mission, or the game has no words for it
    Q_PROPERTY(QString description READ description NOTIFY changed)
    Q_PROPERTY(int missionId READ missionId NOTIFY changed) ///< names its pictures
    Q_PROPERTY(QDateTime endTime READ endTime NOTIFY changed)
    Q_PROPERTY(int progress READ progress NOTIFY changed)
    Q_PROPERTY(int count READ count NOTIFY changed)

public:
    using Component::Component;

    QString title() const;
    QString description() const;
    int missionId() const;
    QDateTime endTime() const;
    int progress() const;
    int count() const;

signals:
    void changed();

protected:
    void start() override;
};
