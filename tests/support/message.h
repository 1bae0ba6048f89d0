#pragma once

#include "wire/json.h"

#include <QJsonDocument>

/** A message written down as JSON, with ' for " so that it reads well in a test. */
inline ServerObjectMap message(QString json)
{
    QJsonParseError error;
    const QJsonDocument document = QJsonDocument::fromJson(json.replace('\'', '"').toUtf8(), &error);
    if (document.isNull()) qFatal("Not a message: %s in %s", qPrintable(error.errorString()), qPrintable(json));
    return fromJson(document.object());
}
