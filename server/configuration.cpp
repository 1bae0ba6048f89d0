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
        QJsonParseError error;
        const bool opened = file.open(QIODevice::ReadOnly);
        const QJsonObject subject = QJsonDocument::fromJson(opened ? file.readAll() : QByteArray(), &error).object();
        if (error.error) qFatal("%s: %s", qPrintable(entry.fileName()), qPrintable(error.errorString()));
        const ServerObjectMap records = fromJson(subject);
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
