#include "json.h"

#include <QJsonDocument>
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

// ---- texts

static constexpr int keyNumberLength = 9;

/** Puts a running number before every key, so that sorting them changes nothing. */
static QByteArray withNumberedKeys(const QByteArray& text)
{
    QByteArray numbered;
    qsizetype copied = 0, lastText = 0;
    bool inText = false;
    for (qsizetype i = 0; i < text.size(); ++i) {
        if (inText && text[i] == '\\')
            ++i;
        else if (text[i] == '"' && (inText = !inText))
            lastText = i + 1;
        else if (!inText && text[i] == ':') {
            numbered += text.mid(copied, lastText - copied) + QByteArray::number(i).rightJustified(keyNumberLength, '0');
            copied = lastText;
        }
    }
    return numbered + text.mid(copied);
}

static ServerValue withoutKeyNumbers(const QJsonValue& value)
{
    if (value.isArray()) {
        ServerObjectArray array;
        for (const QJsonValue& element : value.toArray())
            array.add(withoutKeyNumbers(element));
        return array;
    }
    if (!value.isObject()) return valueFromJson(value);
    const QJsonObject object = value.toObject();
    ServerObjectMap map;
    for (auto entry = object.begin(); entry != object.end(); ++entry)
        map.put(entry.key().mid(keyNumberLength), withoutKeyNumbers(entry.value()));
    return map;
}

std::optional<ServerValue> fromJsonText(const QByteArray& text)
{
    if (QJsonDocument::fromJson(text).isNull()) return {};
    const QJsonDocument document = QJsonDocument::fromJson(withNumberedKeys(text));
    return withoutKeyNumbers(document.isArray() ? QJsonValue(document.array()) : document.object());
}

QByteArray toJsonText(const ServerValue& value)
{
    QByteArrayList parts;
    if (const auto* map = std::get_if<ServerObjectMap>(&value)) {
        for (const QString& key : map->keys())
            parts << toJsonText(key) + ':' + toJsonText(*map->find(key));
        return '{' + parts.join(',') + '}';
    }
    if (const auto* array = std::get_if<ServerObjectArray>(&value)) {
        for (int i = 0; i < array->size(); ++i)
            parts << toJsonText(*array->find(i));
        return '[' + parts.join(',') + ']';
    }
    QJsonArray alone; // Qt prints no bare value
    alone.append(valueToJson(value));
    return QJsonDocument(alone).toJson(QJsonDocument::Compact).mid(1).chopped(1);
}
