#include "flight_targets.h"

QQuickItem* FlightTargets::of(const QString& resource) const
{
    QQuickItem* item = m_items.value(resource);
    return item && item->isVisible() ? item : nullptr;
}

void FlightTargets::remove(const QString& resource, const QObject* item)
{
    if (m_items.value(resource) == item) m_items.remove(resource);
}

FlightTarget::~FlightTarget()
{
    the<FlightTargets>().remove(m_resource, parent());
}

void FlightTarget::start()
{
    the<FlightTargets>().add(m_resource, qobject_cast<QQuickItem*>(parent()));
}
