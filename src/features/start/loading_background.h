#pragma once

#include "engine/component.h"

#include <QUrl>

/** Keeps a copy of the picture that a server variable names, for the loading screen to show from the next start on. */
class LoadingBackgroundManager : public Component {
    Q_OBJECT

public:
    using Component::Component;

    void refreshFromServerVariables();
    /** Empty when there is none. One that doesn't decode is thrown away, so that the next login fetches it again. */
    QUrl cachedPicture();

private:
    QString cacheFilePath() const;
    void clearCache();
    Routine downloadAndCache(QString address);

    Routine m_download;
};
