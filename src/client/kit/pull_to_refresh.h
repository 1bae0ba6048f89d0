#pragma once

#include "engine/component.h"

/**
 * Pull to refresh, for any list that can be dragged beyond its beginning:
 *
 *     PullToRefresh { id: pull; pulled: -list.horizontalOvershoot; dragging: list.dragging; onRefresh: games.refresh() }
 *     ListView { leftMargin: pull.refreshing ? pull.pullDistance : 0 }
 *
 * Pulled far enough it is armed, and lets go of that when it is pushed back. It refreshes when the finger leaves, until
 * the owner calls `endRefreshing`.
 */
class PullToRefresh : public Component {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(double pullDistance MEMBER m_pullDistance CONSTANT)
    Q_PROPERTY(double pulled READ pulled WRITE setPulled NOTIFY changed) ///< how far the list is beyond its beginning
    Q_PROPERTY(bool dragging READ isDragging WRITE setDragging NOTIFY changed)
    Q_PROPERTY(double progress READ progress NOTIFY changed) ///< from 0 to 1 on the way to being armed
    Q_PROPERTY(bool armed READ isArmed NOTIFY changed)
    Q_PROPERTY(bool refreshing READ isRefreshing NOTIFY refreshingChanged) ///< the list may make room, which moves it

public:
    using Component::Component;

    double pulled() const { return m_pulled; }
    void setPulled(double pulled);
    bool isDragging() const { return m_dragging; }
    void setDragging(bool dragging);

    double progress() const { return std::clamp(m_pulled / m_pullDistance, 0.0, 1.0); }
    bool isArmed() const { return m_dragging && !m_refreshing && m_pulled >= m_pullDistance; }
    bool isRefreshing() const { return m_refreshing; }
    Q_INVOKABLE void endRefreshing();

signals:
    void changed();
    void refreshingChanged();
    void refresh();

private:
    void setRefreshing(bool refreshing);

    double m_pullDistance = 100;
    double m_pulled = 0;
    bool m_dragging = false;
    bool m_refreshing = false;
};
