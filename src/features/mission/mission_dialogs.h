#pragma once

#include "kit/base_dialog.h"
#include "kit/wheel_spin.h"

#include <QVariantList>

class DailyMissionsInfoController : public BaseDialog {
    Q_OBJECT
    QML_ELEMENT

public:
    DailyMissionsInfoController();
};

/** A milestone's gift. Unlike others it is opened first, and only then does the server say what is in it. */
class DailyMissionsGiftController : public BaseDialog {
    Q_OBJECT
    Q_PROPERTY(QString title MEMBER m_title CONSTANT)
    Q_PROPERTY(QString body MEMBER m_body CONSTANT)
    Q_PROPERTY(QString head MEMBER m_head CONSTANT)
    Q_PROPERTY(bool opening READ isOpening NOTIFY openingChanged)

public:
    DailyMissionsGiftController();

    bool isOpening() const { return m_opening; }
    Q_INVOKABLE void collect();

signals:
    void openingChanged();

private:
    QString m_title = "daily_mission", m_body = "gift_body", m_head = "gift_head";
    bool m_opening = false;
};

/** The mission's wheel: to be looked at, or, once it is earned, to be spun and not closed. */
class WheelOfFortune : public BaseDialog {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QVariantList prizes MEMBER m_prizes NOTIFY changed)
    Q_PROPERTY(int wheelID MEMBER m_wheelID NOTIFY changed)
    Q_PROPERTY(State state MEMBER m_state NOTIFY changed)
    Q_PROPERTY(WheelSpin* spin MEMBER m_spin NOTIFY changed)

public:
    enum State : int { Preview, Ready, Spun };
    Q_ENUM(State)

    WheelOfFortune();

    void init(Game& game, int wheelID, State state);
    State state() const { return m_state; }
    Q_INVOKABLE void onStopClicked();
    Routine spinTo(int prizeIndex);

signals:
    void changed();

private:
    void setState(State state);

    QVariantList m_prizes;
    int m_wheelID = 1;
    State m_state = Preview;
    WheelSpin* m_spin = nullptr;
};
