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
    if (letGo) m_refreshing = true;
    emit changed();
    if (letGo) emit refresh();
}

void PullToRefresh::endRefreshing()
{
    m_refreshing = false;
    emit changed();
}
