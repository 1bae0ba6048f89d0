#pragma once

#include "engine/component.h"

#include <QPointer>
#include <QQuickItem>

/** The piggy on the result of a match: it looks in, and catches the gems that the match has earned it. */
class MiniPiggyResult : public Component {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool shown MEMBER m_shown NOTIFY changed)
    Q_PROPERTY(int gain MEMBER m_gain NOTIFY changed)

public:
    using Component::Component;

    /** Nothing happens when the match has earned it nothing. */
    Q_INVOKABLE void fill(QQuickItem* from, QQuickItem* piggy) { play(from, piggy); }

signals:
    void changed();

private:
    Routine play(QPointer<QQuickItem> from, QPointer<QQuickItem> piggy);

    bool m_shown = false;
    int m_gain = 0;
};
