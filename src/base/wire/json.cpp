#include "json.h"

#include <utility>

ServerValue valueFromJson(const QJsonValue& value)
{
    switch (value.type()) {
    case QJsonValue::Bool:
        return value.toBool();
    case QJsonValue::Double:
        if (value.toVariant().typeId() != QMetaType::LongLong) return value.toDouble();
        if (std::in_range<qint32>(value.toInteger())) return qint32(value.toInteger());
        return value.toInteger();
    case QJsonValue::String:
        return value.toString();
    case QJsonValue::Array:
        return fromJson(value.toArray());
    case QJsonValue::Object:
        return fromJson(value.toObject());
    default:
        return nullptr;
    }
}

namespace {

struct ToJson {
    QJsonValue operator()(const ServerObjectMap& map) const { return toJson(map); }
    QJsonValue operator()(const ServerObjectArray& array) const { return toJson(array); }
    QJsonValue operator()(std::nullptr_t) const { return QJsonValue::Null; }
    template <class Simple> QJsonValue operator()(const Simple& value) const { return value; }

    QJsonValue operator()(const std::vector<qint32>& numbers) const
    {
        QJsonArray array;
        for (qint32 number : numbers)
            array.append(number);
        return array;
    }
};

}

QJsonValue valueToJson(const ServerValue& value)
{
    return std::visit(ToJson(), value);
}

ServerObjectMap fromJson(const QJsonObject& object)
{
    ServerObjectMap map;
    for (auto entry = object.begin(); entry != object.end(); ++entry)
        map.put(entry.key(), valueFromJson(entry.value()));
    return map;
}

ServerObjectArray fromJson(const QJsonArray& array)
{
    ServerObjectArray result;
    for (const QJsonValue& value : array)
        result.add(valueFromJson(value));
    return result;
}

QJsonObject toJson(const ServerObjectMap& map)
{
    QJsonObject object;
    for (const QString& key : map.keys())
        object.insert(key, valueToJson(*map.find(key)));
    return object;
}

QJsonArray toJson(const ServerObjectArray& array)
{
    QJsonArray result;
    for (int i = 0; i < array.size(); ++i)
        result.append(valueToJson(*array.find(i)));
    return result;
}
