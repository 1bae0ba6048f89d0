/*
 * Keeps one picture on disk and the address it came from in the preferences; the picture counts
 * only while both exist. A login compares the address with the server's and downloads when they
 * differ. The loading screen reads the pair through `cachedPicture`.
 */
#include "loading_background.h"

#include "content/asset_loader.h"
#include "content/downloads.h"
#include "data/server_variables.h"
#include "engine/preferences.h"
#include "link/link_log.h"

#include <QBuffer>
#include <QDir>
#include <QSaveFile>

static const QString cachedUrlKey = Preferences::keep("loading_bg_cached_url");
static constexpr qint64 largestBackground = 8 * 1024 * 1024; // bytes

QString LoadingBackgroundManager::cacheFilePath() const
{
    return game().folder() + "/loading_bg/background.img";
}

void LoadingBackgroundManager::refreshFromServerVariables()
{
    m_download.stop(); // only the newest counts
    const QString address = the<ServerVariables>().getValue("loading_bg_url", "");
    // No address drops the copy. The same address with its file still there does nothing, and a
    // new address or a lost file starts a download.
    if (address.isEmpty())
        clearCache();
    else if (address != the<Preferences>().get<QString>(cachedUrlKey) || !QFile::exists(cacheFilePath()))
        m_download = downloadAndCache(address);
}

void LoadingBackgroundManager::clearCache()
{
    // A file that isn't there is no failure, so it gives no warning.
    if (QFile file(cacheFilePath()); file.exists() && !file.remove())
        qCWarning(linkLog).noquote() << "[LoadingBackground] Clearing cache failed: " + file.errorString();
    the<Preferences>().remove(cachedUrlKey);
}

Routine LoadingBackgroundManager::downloadAndCache(QString address)
{
    Download download = co_await the<Downloads>().get(address, largestBackground);
    QBuffer picture(&download.data);
    // The data is tested before the file is touched, so a broken download leaves the former
    // picture in place.
    QString error = download.error.isEmpty() ? AssetLoader::flawOf(picture) : download.error;
    if (error.isEmpty()) {
        QFileInfo(cacheFilePath()).dir().mkpath(".");
        // `QSaveFile` replaces the old file only on commit, so a write that breaks off doesn't
        // damage it.
        QSaveFile file(cacheFilePath());
        if (!file.open(QIODevice::WriteOnly) || file.write(download.data) < 0 || !file.commit()) error = file.errorString();
    }
    // The address is stored last. After a failure the old one remains, and the next refresh tries
    // again.
    if (error.isEmpty())
        the<Preferences>().set(cachedUrlKey, address);
    else
        qCWarning(linkLog).noquote() << "[LoadingBackground] Download failed: " + error;
}

QUrl LoadingBackgroundManager::cachedPicture()
{
    QFile file(cacheFilePath());
    const auto address = the<Preferences>().get<QString>(cachedUrlKey);
    if (address.isEmpty() || !file.exists()) return {};
    if (const QString flaw = AssetLoader::flawOf(file); !flaw.isEmpty()) {
        qCWarning(linkLog).noquote() << "[LoadingBackground] Loading cached image failed: " + flaw;
        clearCache();
        return {};
    }
    QUrl picture = QUrl::fromLocalFile(file.fileName());
    // The path is the same for all pictures, so only this query tells a new one from its
    // predecessor.
    picture.setQuery(QString::number(qHash(address))); // views remember pictures by their address
    return picture;
}
