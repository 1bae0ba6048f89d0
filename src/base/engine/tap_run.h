#pragma once

#include "component.h"

#include <QPointF>

/**
 * Taps on one place or to and fro, none long after the one before, are a run: its finger doesn't look at what comes up
 * there meanwhile. A new place is tapped on purpose, and begins the run anew.
 * So a run reaches nothing that costs or ends something, unless that was there when it began; see `TapGuard`.
 */
class TapRun : public Component {
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON
    Q_PROPERTY(double began READ began NOTIFY changed) ///< in game time; later than all while no finger taps on

public:
    static constexpr double longestPause = 0.7; ///< seconds; whoever waits longer has looked

    explicit TapRun(Game& game);
    static TapRun* create(QQmlEngine* engine, QJSEngine*) { return singleFor<TapRun>(engine); }

    double began() const { return m_began; }
    Q_INVOKABLE double now() const;

    /** Something else lies on top from now on, so all that is there has come since the run began. */
    void topChanged();

signals:
    void changed();

private:
    void update(double delta) override;
    bool eventFilter(QObject* receiver, QEvent* event) override;
    void press(QPointF place);
    void setBegan(double time);

    static constexpr double never = std::numeric_limits<double>::infinity();
    double m_began = never;
    double m_pause = 0; ///< seconds since its last tap
    std::vector<QPointF> m_places; ///< that it has tapped, since a finger last rested
};
