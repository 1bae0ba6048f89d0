#include "field_writer.h"

#include "json.h"

#include <QJsonDocument>

QString FieldWriter::printJson(const ServerValue& value)
{
    const QJsonValue json = valueToJson(value);
    const QJsonDocument document = json.isArray() ? QJsonDocument(json.toArray()) : QJsonDocument(json.toObject());
    return QString::fromUtf8(document.toJson(QJsonDocument::Compact));
}
