#include "view_slots.h"

#include "engine/registry.h"
#include "view_url.h"

void ViewSlots::add(const QString& place, int order, const QString& view, const QVariantMap& properties)
{
    const QVariantMap entry { { "view", viewUrl(view) }, { "properties", properties } };
    registerOnce(m_places[place], order, entry, qPrintable("slot " + place));
}

QVariantList ViewSlots::at(const QString& place) const
{
    QVariantList entries;
    if (const auto found = m_places.find(place); found != m_places.end())
        for (const auto& [order, entry] : found->second)
            entries << entry;
    return entries;
}
