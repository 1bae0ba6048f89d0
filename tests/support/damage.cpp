#include "damage.h"

#include <QHash>
#include <limits>
#include <set>

enum Way { Missing, OtherType, Huge, Negative, Empty, ways };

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

/** Where a key stands: "rewards > amount". The rows of a list and the numbered records of a map share their keys. */
static QString below(const QString& path, const QString& key)
{
    const bool isNumbered = std::ranges::all_of(key, [](QChar letter) { return letter.isDigit() || letter == '-'; });
    return path + (path.isEmpty() ? "" : " > ") + (isNumbered ? "#" : key);
}

static void addKeys(std::set<QString>& keys, const QString& path, const ServerValue& value)
{
    if (const auto* map = std::get_if<ServerObjectMap>(&value))
        for (const QString& key : map->keys()) {
            keys.insert(below(path, key));
            addKeys(keys, below(path, key), *map->find(key));
        }
    if (const auto* list = std::get_if<ServerObjectArray>(&value))
        for (int index = 0; index < list->size(); ++index)
            addKeys(keys, path, *list->find(index));
}

/** Damages the first that has this path. False when none has. */
static bool damageAt(ServerValue& value, const QString& path, const QString& wanted, Way way)
{
    if (const auto* map = std::get_if<ServerObjectMap>(&value)) {
        ServerObjectMap damaged = map->record();
        for (const QString& key : map->keys()) {
            const QString here = below(path, key);
            if (here != wanted && !wanted.startsWith(here + " > ")) continue;
            ServerValue inner = *map->find(key);
            if (here == wanted)
                inner = way == OtherType ? otherType(inner) : absurd(inner, way);
            else if (!damageAt(inner, here, wanted, way))
                continue;
            here == wanted&& way == Missing ? damaged.remove(key) : void(damaged.put(key, inner));
            value = damaged;
            return true;
        }
    }
    if (const auto* list = std::get_if<ServerObjectArray>(&value)) {
        ServerObjectArray damaged;
        bool done = false;
        for (int index = 0; index < list->size(); ++index) {
            ServerValue element = *list->find(index);
            done = done || damageAt(element, path, wanted, way);
            damaged.add(element);
        }
        if (done) value = damaged;
        return done;
    }
    return false;
}

ServerObjectMap Damage::damaged(const QString& name, const ServerObjectMap& message)
{
    std::set<QString> keys;
    addKeys(keys, {}, message);
    if (keys.empty()) return message;

    const auto chance = [&](const QString& key) { return qHash(name + key, m_seed); };
    const QString key = *std::ranges::min_element(keys, {}, [&](const QString& key) {
        const auto turns = m_turns.find(name + ": " + key);
        return std::pair(turns == m_turns.end() ? 0 : turns->second, chance(key));
    });
    ServerValue damaged;
    Way way;
    do { // what is empty already can't be emptied
        way = Way((chance(key) + m_turns[name + ": " + key]++) % ways);
        damageAt(damaged = message.record(), {}, key, way);
    } while (std::get<ServerObjectMap>(damaged) == message);
    static const char* const names[] = { "missing", "of another type", "huge", "negative", "empty" };
    m_done << QString("%1: %2 %3").arg(name, key, names[way]);
    return std::get<ServerObjectMap>(damaged);
}
