#pragma once

#include "engine/component.h"

#include <QPointer>
#include <QQuickItem>

/** Keeps what a match has earned of the pass's currency, from the reply that ends it until its result shows that. */
class BattlePassReward : public QObject {
public:
    explicit BattlePassReward(Game& game);

    int take() { return std::exchange(m_currency, 0); }

private:
    int m_currency = 0;
};

/** The pass on the result of a match: it slides in, and catches that currency. */
class BattlePassResultPageHolder : public Component {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool shown MEMBER m_shown NOTIFY changed)
    Q_PROPERTY(int gain MEMBER m_gain NOTIFY changed)

public:
    using Component::Component;

    /** Nothing happens when the match has earned none. */
    Q_INVOKABLE void show(QQuickItem* from, QQuickItem* icon) { play(from, icon); }

signals:
    void changed();

private:
    Routine play(QPointer<QQuickItem> from, QPointer<QQuickItem> icon);

    bool m_shown = false;
    int m_gain = 0;
};
