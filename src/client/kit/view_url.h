#pragma once

#include <QUrl>

/** A view is named like its file in the module of its folder: "Menu/MenuScene". */
inline QUrl viewUrl(const QString& view)
{
    return "qrc:/qt/qml/Brisundal/" + view + ".qml";
}
