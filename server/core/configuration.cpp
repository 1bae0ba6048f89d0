#include "configuration.h"

#include "shares.h"
#include "wire/json.h"
#include "wire/wire.h"

#include <QDir>
#include <QJsonDocument>

ServerObjectMap serverFile(const QString& name)
{
    QFile file(":/server/" + name + ".json");
    if (!file.open(QIODevice::ReadOnly)) qFatal("There is no %s.json", qPrintable(name));
    const QByteArray text = file.readAll();
    QJsonParseError error;
    if (!QJsonDocument::fromJson(text, &error).isObject())
        qFatal("%s.json: %s", qPrintable(name), qPrintable(error.errorString()));
    return std::get<ServerObjectMap>(*fromJsonText(text)); // rewards keep the file's order
}

static ServerObjectMap loadConfiguration()
{
    ServerObjectMap all;
    for (const QString& folder : QDir(":/server").entryList())
        for (const QFileInfo& file : QDir(":/server/" + folder + "/login").entryInfoList())
            joinShare(all, serverFile(folder + "/login/" + file.completeBaseName()));
    return all;
}

const ServerObjectMap& configuration()
{
    static const ServerObjectMap all = loadConfiguration();
    return all;
}

qint8 configurationToken(QDate today)
{
    static const auto token = qint8(qChecksum(Wire::encode(configuration())));
    return qint8(token + today.toJulianDay());
}

QString serverVariable(const QString& key)
{
    for (const ServerObjectMap& variable : configuration().record().get<ServerObjectArray>("serverVariables").maps())
        if (variable.get<QString>("key") == key) return variable.get<QString>("value");
    qFatal("There is no server variable %s", qPrintable(key));
}

ServerObjectMap withRequiredKeys(const QString& name, ServerObjectMap reply)
{
    static const ServerObjectMap replies = serverFile("core/required");
    const auto required = replies.get<ServerObjectMap>(name);
    for (const QString& key : required.keys())
        if (!reply.has(key)) reply.put(key, *required.find(key));
    return reply;
}
