#pragma once

#include "engine/component.h"

/** The toy on the loading screen: five reels of dice that always show a good hand, and a word on it. */
class SlotMachineController : public Component {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool ready READ isReady NOTIFY changed) ///< the handle can be pulled
    Q_PROPERTY(bool lit MEMBER m_lit NOTIFY changed)
    Q_PROPERTY(QString tip MEMBER m_tip NOTIFY changed) ///< the key of what the character says to it, while it does

public:
    using Component::Component;

    bool isReady() const { return !m_busy; }
    Q_INVOKABLE void onClickHandle();

signals:
    void changed();
    void spin(const QList<int>& faces, int milliseconds);

private:
    Routine run();

    bool m_busy = false;
    bool m_lit = false;
    QString m_tip;
};
