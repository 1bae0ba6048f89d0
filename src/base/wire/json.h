#pragma once

#include "server_object.h"

#include <QJsonArray>
#include <QJsonObject>
#include <optional>

// The same content as JSON, for files and preferences. Whole numbers become ints, or longs where they need it, the
// others doubles. With these, one `fields` function serves both: read<Prize>(fromJson(object)), toJson(write(prize)).

ServerObjectMap fromJson(const QJsonObject& object);
ServerObjectArray fromJson(const QJsonArray& array);
QJsonObject toJson(const ServerObjectMap& map);
QJsonArray toJson(const ServerObjectArray& array);

ServerValue valueFromJson(const QJsonValue& value);
QJsonValue valueToJson(const ServerValue& value);

// A QJsonObject sorts its keys. These two keep their order, so use them for every text that may hold rewards.

/** A map or an array; nothing when the text is no JSON. */
std::optional<ServerValue> fromJsonText(const QByteArray& text);
QByteArray toJsonText(const ServerValue& value);
