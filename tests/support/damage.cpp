#include "damage.h"

#include <limits>

namespace {

enum Way { Missing, OtherType, Huge, Negative, Empty, ways };

/** What stands on place `left` of the keys in a message, each of which has a place for every way. */
struct Place {
    int left;
    QString what {}; ///< once it has been found
};

}

static ServerValue otherType(const ServerValue& value)
{
    if (std::holds_alternative<QString>(value)) return qint32(7);
    return QStringLiteral("seven");
}

/** As far as the type allows. */
static ServerValue absurd(const ServerValue& value, Way way)
{
    const auto instead = [way]<class T>(const T&) -> ServerValue {
        if constexpr (std::is_same_v<T, QString>)
            return way == Huge ? QString(20000, 'W') : way == Negative ? QString("-1") : QString();
        else if constexpr (std::is_same_v<T, bool> || std::is_same_v<T, std::nullptr_t>)
            return way == Huge;
        else if constexpr (std::is_arithmetic_v<T>)
            return way == Huge ? std::numeric_limits<T>::max() : way == Negative ? std::numeric_limits<T>::lowest() : T(0);
        else if constexpr (std::is_same_v<T, std::vector<qint32>>)
            return way == Huge ? T(3000, 1) : way == Negative ? T { -1 } : T();
        else
            return T();
    };
    return std::visit(instead, value);
}

static ServerObjectMap damageAt(Place& place, ServerObjectMap map);

static ServerValue damageIn(Place& place, const ServerValue& value)
{
    if (const auto* map = std::get_if<ServerObjectMap>(&value)) return damageAt(place, map->record());
    const auto* list = std::get_if<ServerObjectArray>(&value);
    if (!list || list->isEmpty()) return value;
    ServerObjectArray damaged; // its first record stands for all
    for (int index = 0; index < list->size(); ++index)
        damaged.add(index ? *list->find(index) : damageIn(place, *list->find(index)));
    return damaged;
}

static ServerObjectMap damageAt(Place& place, ServerObjectMap map)
{
    for (const QString& key : map.keys()) {
        const ServerValue value = *map.find(key);
        if (place.left < ways) {
            const Way way = Way(place.left);
            static const char* const names[] = { "missing", "of another type", "huge", "negative", "empty" };
            place.what = key + ' ' + names[way];
            way == Missing ? map.remove(key) : void(map.put(key, way == OtherType ? otherType(value) : absurd(value, way)));
            return map;
        }
        place.left -= ways;
        map.put(key, damageIn(place, value));
        if (!place.what.isEmpty()) {
            place.what.prepend(key + " > ");
            return map;
        }
    }
    return map;
}

ServerObjectMap Damage::damaged(const QString& name, const ServerObjectMap& message)
{
    Place end { std::numeric_limits<int>::max() };
    damageAt(end, message.record());
    const int places = std::numeric_limits<int>::max() - end.left;
    if (places == 0) return message;

    const quint32 stride = 7919; // a prime, so that neighbours in turn lie far apart and none is left out
    const quint32 turn = m_seed + m_turns[name]++;
    Place place { int(quint64(turn) * stride % quint32(places)) };
    const ServerObjectMap damaged = damageAt(place, message.record());
    m_done << QString("%1: %2 (%3 of %4)").arg(name, place.what).arg(turn + 1).arg(places);
    return damaged;
}
