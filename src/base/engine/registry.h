#pragma once

#include <QDebug>

/** Ends the program, in every build: two that claim one name would otherwise leave one of them silently without effect. */
template <class Key> [[noreturn]] void registeredTwice(const char* kind, const Key& key)
{
    qFatal("The %s %s is registered twice. Give one of the two another name or number; if both need this one, register it "
           "once in a folder below both and tell them by a signal.",
        kind, qPrintable(QDebug::toString(key)));
}

/** Adds to a map what a folder brings under a name or number of its own: `registerOnce(m_places, address, open, "route")`.
 */
template <class Map, class Value>
void registerOnce(Map& map, const typename Map::key_type& key, Value value, const char* kind)
{
    if (map.contains(key)) registeredTwice(kind, key);
    map.emplace(key, std::move(value));
}
