#include "configuration.h"

#include "wire/json.h"
#include "wire/wire.h"

#include <QDir>
#include <QJsonDocument>

static ServerObjectMap load()
{
    ServerObjectMap all;
    for (const QFileInfo& entry : QDir(":/server/game").entryInfoList()) {
        QFile file(entry.filePath());
        const bool opened = file.open(QIODevice::ReadOnly);
        const QByteArray text = opened ? file.readAll() : QByteArray();
        QJsonParseError error;
        if (!QJsonDocument::fromJson(text, &error).isObject())
            qFatal("%s: %s", qPrintable(entry.fileName()), qPrintable(error.errorString()));
        const auto records = std::get<ServerObjectMap>(*fromJsonText(text)); // rewards keep the file's order
        for (const QString& key : records.keys())
            all.put(key, *records.find(key));
    }
    return all;
}

const ServerObjectMap& configuration()
{
    static const ServerObjectMap all = load();
    return all;
}

qint8 configurationToken()
{
    static const auto token = qint8(qChecksum(Wire::encode(configuration())));
    return token;
}
