#pragma once

#include <QQuickItem>
#include <cmath>

/**
 * Places as the game's layouts give them: an item is where its middle is, seen from the middle of its parent, with y
 * pointing up and angles running counter-clockwise. Nothing else in the game converts between these and Qt Quick's x, y
 * and rotation.
 */
namespace Canvas {

inline QPointF middle(const QQuickItem* item)
{
    return item ? QPointF(item->width(), item->height()) / 2 : QPointF();
}

inline QPointF upsideDown(const QPointF& point)
{
    return { point.x(), -point.y() };
}

inline QPointF position(const QQuickItem& item)
{
    return upsideDown(item.position() + middle(&item) - middle(item.parentItem()));
}

inline void setPosition(QQuickItem& item, const QPointF& position)
{
    item.setPosition(middle(item.parentItem()) + upsideDown(position) - middle(&item));
}

inline const QQuickItem& scene(const QQuickItem& item)
{
    return item.parentItem() ? scene(*item.parentItem()) : item;
}

/** Where an item is in the whole scene, seen from the scene's middle; so items with different parents can meet. */
inline QPointF worldPosition(const QQuickItem& item)
{
    const QQuickItem& whole = scene(item);
    return upsideDown(item.mapToItem(&whole, middle(&item)) - middle(&whole));
}

inline void setWorldPosition(QQuickItem& item, const QPointF& position)
{
    const QQuickItem& whole = scene(item);
    if (&whole == &item) return;
    const QPointF place = item.parentItem()->mapFromItem(&whole, middle(&whole) + upsideDown(position));
    item.setPosition(place - middle(&item));
}

/** In degrees from 0 to 360. */
inline double rotation(const QQuickItem& item)
{
    return std::fmod(360 - std::fmod(item.rotation(), 360), 360);
}

inline void setRotation(QQuickItem& item, double degrees)
{
    item.setRotation(-degrees);
}

}
