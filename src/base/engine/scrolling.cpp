#include "scrolling.h"

#include "canvas.h"

#include <QPointer>

static QPointF scrolled(const QQuickItem& view)
{
    return { view.property("contentX").toReal(), view.property("contentY").toReal() };
}

static void scroll(QQuickItem& view, const QPointF& to)
{
    view.setProperty("contentX", to.x());
    view.setProperty("contentY", to.y());
}

static QPointF scrolledTo(const QQuickItem& view, QQuickItem& target)
{
    if (target.parentItem()) target.parentItem()->ensurePolished(); // a row or column may not have placed it yet
    const QPointF wanted = scrolled(view) + target.mapToItem(&view, Canvas::middle(&target)) - Canvas::middle(&view);
    const double right = view.property("contentWidth").toReal() - view.width();
    const double bottom = view.property("contentHeight").toReal() - view.height();
    return { std::clamp(wanted.x(), 0.0, std::max(0.0, right)), std::clamp(wanted.y(), 0.0, std::max(0.0, bottom)) };
}

void scrollTo(QQuickItem& view, QQuickItem& target)
{
    scroll(view, scrolledTo(view, target));
}

Routine scrollToOverTime(Component& owner, QQuickItem& view, QQuickItem& target, double duration, Motion::EaseType type)
{
    const auto show = [view = QPointer(&view)](const QPointF& to) {
        if (view) scroll(*view, to);
    };
    return Motion::tween(owner, scrolled(view), scrolledTo(view, target), show, duration, type);
}
