#include "pull_to_refresh.h"

void PullToRefresh::setPulled(double pulled)
{
    m_pulled = pulled;
    emit changed();
}

void PullToRefresh::setDragging(bool dragging)
{
    const bool letGo = isArmed() && !dragging;
    m_dragging = dragging;
    emit changed();
    if (!letGo) return;
    setRefreshing(true);
    emit refresh();
}

void PullToRefresh::endRefreshing()
{
    setRefreshing(false);
}

void PullToRefresh::setRefreshing(bool refreshing)
{
    m_refreshing = refreshing;
    emit changed(); // it isn't armed meanwhile
    emit refreshingChanged();
}
