#pragma once

#include <QString>
#include <QStringList>
#include <concepts>
#include <cstddef>
#include <map>
#include <memory>
#include <utility>
#include <variant>
#include <vector>

class ServerObjectMap;
class ServerObjectArray;

/** Every type that a message can carry, in the width in which it travels. */
using ServerValue = std::variant<bool, qint8, qint16, qint32, qint64, float, double, QString, std::vector<qint32>,
    ServerObjectMap, ServerObjectArray, std::nullptr_t>;

/** "text", "int array" …: what a value is called in errors. */
QString typeName(const ServerValue& value);

template <class T, class Variant> struct IsAlternative;
template <class T, class... Types>
struct IsAlternative<T, std::variant<Types...>> : std::bool_constant<(std::same_as<T, Types> || ...)> { };

/** How one record is read. All that is read out of it shares this. */
struct Reading {
    QString error; ///< where it went wrong first
    bool exact = false;
};

/**
 * A message to or from the server, or a record in one: values by key.
 *
 * A missing key and a null read as their type's default. A value of another type than the one asked for reads as the
 * default, too, and the error sticks: read the whole record, then ask `ok()` once, before anything is done with it.
 * A number may have travelled in any width; only an `exact()` record minds.
 * Nested maps and arrays and copies share their record's error; `record()` starts a new one. Copies are cheap and share
 * their content until one of them is written to.
 */
class ServerObjectMap {
public:
    ServerObjectMap();
    ServerObjectMap(const ServerObjectMap&) = default; // no moving: a copy costs as little, and the original stays usable
    ServerObjectMap& operator=(const ServerObjectMap&) = default;

    ServerObjectMap& put(const QString& key, ServerValue value);
    template <class T> ServerObjectMap& put(const QString& key, T value);
    void remove(const QString& key);

    bool has(const QString& key) const; ///< true for a null, too
    QStringList keys() const; ///< in the order in which they came: rewards are shown as the server lists them
    bool isEmpty() const;
    template <class T> T get(const QString& key) const;
    /** The value as it travelled, or null. Errors in a map found so aren't told to this one: read it with `get`. */
    const ServerValue* find(const QString& key) const;

    bool ok() const;
    QString error() const; ///< the first one: "level: text instead of a whole number"
    void fail(const QString& why) const; ///< for a value of the right type that can't be used
    ServerObjectMap record() const; ///< the same content, read as a record of its own
    ServerObjectMap exact() const; ///< … and each value only as the type in which it travelled

    bool operator==(const ServerObjectMap& other) const; ///< in whatever order

private:
    friend struct Sharing;
    struct Values;

    std::shared_ptr<Values> m_values; ///< null when empty
    std::shared_ptr<Reading> m_reading;
};

/** A list in a message, of values or of maps. It reads like a map: errors stick, what is missing is the default. */
class ServerObjectArray {
public:
    ServerObjectArray();
    ServerObjectArray(const ServerObjectArray&) = default;
    ServerObjectArray& operator=(const ServerObjectArray&) = default;

    ServerObjectArray& add(ServerValue value);
    template <class T> ServerObjectArray& add(T value);

    int size() const;
    bool isEmpty() const { return size() == 0; }
    template <class T> T get(int index) const; ///< a text, a map or an array
    const ServerValue* find(int index) const;
    /** Its elements as maps; one that is none is an error. */
    std::vector<ServerObjectMap> maps() const;

    ServerObjectArray record() const;

    bool operator==(const ServerObjectArray& other) const;

private:
    friend struct Sharing;
    using Values = std::vector<ServerValue>;

    std::shared_ptr<Values> m_values; ///< null when empty
    std::shared_ptr<Reading> m_reading;
};

template <class T> ServerObjectMap& ServerObjectMap::put(const QString& key, T value)
{
    if constexpr (IsAlternative<T, ServerValue>::value)
        return put(key, ServerValue(std::in_place_type<T>, std::move(value)));
    else {
        static_assert(std::is_convertible_v<T, QString>, "this type can't travel: name its width, as in qint16(3)");
        return put(key, ServerValue(QString(value)));
    }
}

template <class T> ServerObjectArray& ServerObjectArray::add(T value)
{
    if constexpr (IsAlternative<T, ServerValue>::value)
        return add(ServerValue(std::in_place_type<T>, std::move(value)));
    else {
        static_assert(std::is_convertible_v<T, QString>, "this type can't travel: name its width, as in qint16(3)");
        return add(ServerValue(QString(value)));
    }
}
