#include "server_object.h"

#include "fields.h"

#include <array>

struct ServerObjectMap::Values {
    std::map<QString, ServerValue> byKey;
    QStringList order;
};

/** What maps and arrays have in common: content that is copied on write, and an error that spreads to what is read. */
struct Sharing {
    template <class Values> static Values& own(std::shared_ptr<Values>& values)
    {
        if (!values)
            values = std::make_shared<Values>();
        else if (values.use_count() > 1)
            values = std::make_shared<Values>(*values);
        return *values;
    }

    /** What is put into a record tells its errors there. */
    static ServerValue adopt(ServerValue value, const std::shared_ptr<Reading>& reading)
    {
        if (auto* map = std::get_if<ServerObjectMap>(&value)) map->m_reading = reading;
        if (auto* array = std::get_if<ServerObjectArray>(&value)) array->m_reading = reading;
        return value;
    }

    template <class T> static T read(const ServerValue* value, const std::shared_ptr<Reading>& reading, const QString& where)
    {
        T result {};
        if (value && std::holds_alternative<T>(*value))
            result = std::get<T>(*value);
        else if (value && !std::holds_alternative<std::nullptr_t>(*value))
            fail(*reading, where + ": " + typeName(*value) + " instead of " + typeName(result));
        if constexpr (std::same_as<T, ServerObjectMap> || std::same_as<T, ServerObjectArray>) result.m_reading = reading;
        return result;
    }

    static void fail(Reading& reading, const QString& why)
    {
        if (reading.error.isEmpty()) reading.error = why;
    }
};

QString typeName(const ServerValue& value)
{
    static constexpr std::array names { "bool", "byte", "short", "int", "long", "float", "double", "text", "int array",
        "map", "array", "null" };
    static_assert(names.size() == std::variant_size_v<ServerValue>);
    return names[value.index()];
}

ServerObjectMap::ServerObjectMap()
    : m_reading(std::make_shared<Reading>())
{
}

ServerObjectMap& ServerObjectMap::put(const QString& key, ServerValue value)
{
    Values& values = Sharing::own(m_values);
    if (values.byKey.insert_or_assign(key, Sharing::adopt(std::move(value), m_reading)).second) values.order << key;
    return *this;
}

void ServerObjectMap::remove(const QString& key)
{
    if (!has(key)) return;
    Values& values = Sharing::own(m_values);
    values.byKey.erase(key);
    values.order.removeOne(key);
}

bool ServerObjectMap::has(const QString& key) const
{
    return find(key) != nullptr;
}

QStringList ServerObjectMap::keys() const
{
    return m_values ? m_values->order : QStringList();
}

bool ServerObjectMap::isEmpty() const
{
    return !m_values || m_values->byKey.empty();
}

template <class T> T ServerObjectMap::get(const QString& key) const
{
    constexpr bool sharesTheError = std::same_as<T, ServerObjectMap> || std::same_as<T, ServerObjectArray>;
    if constexpr (!sharesTheError)
        if (!m_reading->exact) return ::read<T>(*this, key).value_or(T());
    return Sharing::read<T>(find(key), m_reading, key);
}

const ServerValue* ServerObjectMap::find(const QString& key) const
{
    if (!m_values) return nullptr;
    auto found = m_values->byKey.find(key);
    return found == m_values->byKey.end() ? nullptr : &found->second;
}

bool ServerObjectMap::ok() const
{
    return m_reading->error.isEmpty();
}

QString ServerObjectMap::error() const
{
    return m_reading->error;
}

void ServerObjectMap::fail(const QString& why) const
{
    Sharing::fail(*m_reading, why);
}

ServerObjectMap ServerObjectMap::record() const
{
    ServerObjectMap fresh;
    fresh.m_values = m_values;
    return fresh;
}

ServerObjectMap ServerObjectMap::exact() const
{
    const ServerObjectMap fresh = record();
    fresh.m_reading->exact = true;
    return fresh;
}

bool ServerObjectMap::operator==(const ServerObjectMap& other) const
{
    if (isEmpty() || other.isEmpty()) return isEmpty() == other.isEmpty();
    return m_values->byKey == other.m_values->byKey;
}

ServerObjectArray::ServerObjectArray()
    : m_reading(std::make_shared<Reading>())
{
}

ServerObjectArray& ServerObjectArray::add(ServerValue value)
{
    Sharing::own(m_values).push_back(Sharing::adopt(std::move(value), m_reading));
    return *this;
}

int ServerObjectArray::size() const
{
    return m_values ? int(m_values->size()) : 0;
}

template <class T> T ServerObjectArray::get(int index) const
{
    return Sharing::read<T>(find(index), m_reading, QStringLiteral("[%1]").arg(index));
}

const ServerValue* ServerObjectArray::find(int index) const
{
    return index >= 0 && index < size() ? &(*m_values)[index] : nullptr;
}

std::vector<ServerObjectMap> ServerObjectArray::maps() const
{
    std::vector<ServerObjectMap> maps;
    for (int i = 0; i < size(); ++i)
        maps.push_back(get<ServerObjectMap>(i));
    return maps;
}

ServerObjectArray ServerObjectArray::record() const
{
    ServerObjectArray fresh;
    fresh.m_values = m_values;
    return fresh;
}

bool ServerObjectArray::operator==(const ServerObjectArray& other) const
{
    if (isEmpty() || other.isEmpty()) return isEmpty() == other.isEmpty();
    return *m_values == *other.m_values;
}

#define READABLE(T) template T ServerObjectMap::get<T>(const QString&) const;
READABLE(bool)
READABLE(qint8)
READABLE(qint16)
READABLE(qint32)
READABLE(qint64)
READABLE(float)
READABLE(double)
READABLE(QString)
READABLE(std::vector<qint32>)
READABLE(ServerObjectMap)
READABLE(ServerObjectArray)

#define READABLE_IN_ARRAYS(T) template T ServerObjectArray::get<T>(int) const;
READABLE_IN_ARRAYS(QString)
READABLE_IN_ARRAYS(ServerObjectMap)
READABLE_IN_ARRAYS(ServerObjectArray)
