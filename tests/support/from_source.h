#pragma once

#include "source_folder.h"

#include <QFile>
#include <QQmlAbstractUrlInterceptor>
#include <QUrl>

/** Takes views from the source folder, where they are being worked on, and not from the program. */
class FromSource : public QQmlAbstractUrlInterceptor {
public:
    QUrl intercept(const QUrl& url, DataType type) override
    {
        const QStringList path = url.toString().split('/'); // qrc:/qt/qml/Brisundal/Kit/GameButton.qml
        if (type != QmlFile || path.size() != 6 || path[3] != "Brisundal") return url;
        for (const char* tier : { "client", "hubs", "features" }) {
            const QString file = inSource(QString("src/%1/%2/%3").arg(tier, path[4].toLower(), path[5]));
            if (QFile::exists(file)) return QUrl::fromLocalFile(file);
        }
        return url;
    }
};
