/*
 * Gets single pictures from the network, checks them and keeps them on the device. `load` turns a
 * kind and an id into a path, joins a fetch of that path that is still running, then looks on the
 * device through `cached`, and otherwise starts `fetch`, which downloads, lets `keep` test and
 * write the picture, and tries again on failure. The path ties this together: it names the file
 * below `m_folder`, the entry in `m_loading` and the one in `m_sound`.
 */
#include "asset_loader.h"

#include "content_bundle_data.h"
#include "content_catalog.h"
#include "downloads.h"
#include "engine/clock.h"
#include "link/analytics.h"

#include <QBuffer>
#include <QCryptographicHash>
#include <QDirIterator>
#include <QImageReader>
#include <QSaveFile>

static constexpr int tries = 12; // until a picture is given up
static constexpr double timeBetweenTries = 1; // seconds
static constexpr int keptDays = 30;
static constexpr qint64 largestFile = 8 * 1024 * 1024;
static constexpr int largestSide = 4096;

struct PictureKind {
    const char* path; ///< below the address of the statics
    const char* placeholder; ///< among the game's own pictures
    double fadeTime;
    const char* event; ///< analytics are told when one can't be had
};

static const PictureKind& about(AssetLoader::Kind kind)
{
    // `Kind` is the index into these rows, so they must stand in the order of the enum, and a new
    // kind needs its row at the same position. The id replaces `%1`.
    static const PictureKind kinds[] = {
        { "masters/%1.png", "avatar.svg", 0, "Master" },
        { "cover_icons/%1.png", "die.svg", 0, "CoverIcon" },
        { "covers/%1.jpg", "covers/1.png", 0, "Cover" },
        { "album/%1/mini_logo.png", "album.svg", 0.5, "AlbumMini" },
        { "album/%1/logo.png", "album.svg", 0, "AlbumLogo" },
        { "album/%1/bg.jpg", "background.jpg", 0.5, "AlbumBG" },
        { "physical_tournament/%1/banner.jpg", "background.jpg", 0, "PhysicalBanner" },
        { "dice_world_extra/%1/bg.jpg", "background.jpg", 0.5, "DiceWorldBG" },
        { "dice_world_extra/%1/stage.png", "dice.svg", 0.5, "DiceWorldStage" },
        { "missions/%1.png", "dice.svg", 0.5, "MissionImage" },
        { "menu_banner_missions/%1.png", "dice.svg", 0.5, "MissionImage" },
        { "infos/%1.jpg", "background.jpg", 0.5, "InfoImage" },
        { "golden_nights_tables/%1.png", "background.jpg", 0.5, "InfoImage" },
        { "addressed/%1", "parcel.svg", 0, "Addressed" },
    };
    return kinds[kind];
}

/** Where a picture is kept on the device; empty for an id that can't be a file's name. */
static QString keptPathOf(AssetLoader::Kind kind, const QString& id)
{
    const bool isAddress = kind == AssetLoader::Addressed && !id.isEmpty();
    // `isPlainName` refuses the slashes and colons of an address, so the 40 hex digits of its hash
    // stand in for it. An empty address isn't hashed, as its hash would pass for a good name.
    const QString name = isAddress ? QCryptographicHash::hash(id.toUtf8(), QCryptographicHash::Sha1).toHex() : id;
    return isPlainName(name) ? QString(about(kind).path).arg(name) : QString();
}

AssetLoader::AssetLoader(Game& game)
    : Component(game)
    , m_folder(game.folder() + "/pictures/")
    , m_addresses(game.the<ContentBundleData>())
    , m_downloads(game.the<Downloads>())
{
    // The age counts from when a file was written. Showing a picture doesn't renew it, so even one
    // in daily use is fetched anew in time.
    const QDateTime oldest = clock().device().addDays(-keptDays);
    for (QDirIterator files(m_folder, QDir::Files, QDirIterator::Subdirectories); files.hasNext();) {
        files.next();
        if (files.fileInfo().lastModified() < oldest) QFile::remove(files.filePath());
    }
}

QUrl AssetLoader::placeholder(Kind kind)
{
    const QString picture = about(kind).placeholder;
    return picture.isEmpty() ? QUrl() : QUrl("qrc:/assets/pictures/" + picture);
}

double AssetLoader::fadeTime(Kind kind)
{
    return about(kind).fadeTime;
}

QString AssetLoader::flawOf(QIODevice& picture)
{
    QImageReader reader(&picture);
    // The size is in the picture's header, so one that is too large is refused before its pixels
    // take memory.
    const QSize size = reader.size();
    if (!QList<QByteArray> { "png", "jpeg" }.contains(reader.format()) || size.isEmpty()) return "it is no picture";
    if (size.width() > largestSide || size.height() > largestSide) return "it is too large";
    // A JPEG of 4096 x 2048 is decoded as 512 x 256. A side of 3 would round to 0, which
    // `expandedTo` lifts to 1.
    if (reader.format() == "jpeg") reader.setScaledSize((size / 8).expandedTo({ 1, 1 })); // much faster
    return reader.read().isNull() ? "it is damaged" : "";
}

/** The last bytes of each kept file, whose first are these. */
static QByteArray endOf(const QByteArray& start)
{
    return start.left(4).endsWith("PNG") ? "IEND\xae\x42\x60\x82" : "\xff\xd9";
}

/** It was looked at whole before it was kept, so the end tells whether it still is whole. */
static bool hasItsEnd(QFile& picture)
{
    if (!picture.open(QIODevice::ReadOnly)) return false;
    const QByteArray end = endOf(picture.peek(4));
    // A PNG of 1000 bytes is read from 992 on. With a file shorter than the ending, `max` holds
    // the position at 0 and the comparison fails.
    return picture.seek(std::max<qint64>(0, picture.size() - end.size())) && picture.readAll() == end;
}

/** Each server that was named has a folder of its own: those for other languages have other pictures. */
QString AssetLoader::keptHere(const QString& path) const
{
    if (path.isEmpty() || !m_addresses.hasCachedRemoteUrl()) return path;
    const QByteArray server = QCryptographicHash::hash(m_addresses.staticsRemoteUrl().toUtf8(), QCryptographicHash::Sha1);
    return server.first(4).toHex() + '/' + path;
}

QUrl AssetLoader::cached(Kind kind, const QString& id) const
{
    const QString path = keptHere(keptPathOf(kind, id));
    QFile file(m_folder + path);
    if (path.isEmpty() || !file.exists()) return {};
    // The end of a file is read once per run; after that `m_sound` vouches for the path. A file
    // that was cut short is removed, so that `load` fetches it again.
    if (!m_sound.contains(path) && !hasItsEnd(file)) {
        file.remove();
        return {};
    }
    m_sound.insert(path);
    return QUrl::fromLocalFile(file.fileName());
}

Outcome<QUrl> AssetLoader::load(Kind kind, const QString& id)
{
    const QString path = keptPathOf(kind, id), kept = keptHere(path);
    if (const auto loading = m_loading.find(kept); loading != m_loading.end()) return loading->second;

    Promise<QUrl> result;
    const Outcome<QUrl> outcome = result.outcome();
    const QUrl known = cached(kind, id);
    if (!known.isEmpty() || path.isEmpty()) {
        result.complete(known);
    } else {
        // Entered before `fetch` begins, because `fetch` erases the entry when it is done: the
        // other way round, one that ended at once would leave its entry behind.
        m_loading.insert({ kept, outcome });
        fetch(std::move(result), kind, kept, QUrl(kind == Addressed ? id : m_addresses.staticsRemoteUrl() + path));
    }
    return outcome;
}

// The path and the address come by value, since the routine outlives the call that started it.
// Both were fixed in `load`, so a base address that changes between two tries can't mix up the
// servers' folders.
Routine AssetLoader::fetch(Promise<QUrl> result, Kind kind, QString path, QUrl address)
{
    QUrl picture;
    for (int tried = 0; tried < tries && picture.isEmpty(); ++tried) {
        if (tried > 0) co_await seconds(timeBetweenTries);
        const Download download = co_await m_downloads.get(address, largestFile);
        const QString error = download.error.isEmpty() ? keep(path, download.data) : download.error;
        if (error.isEmpty()) {
            picture = QUrl::fromLocalFile(m_folder + path);
        } else {
            the<Analytics>().desingEvent(QString("AssetLoader:%1:%2").arg(about(kind).event, error));
            qWarning().noquote() << "The picture" << path << "can't be had:" << error;
        }
    }
    // Erased first, so that whoever learns of a failure and asks again gets a new fetch, not the
    // old outcome.
    m_loading.erase(path);
    result.complete(picture);
}

/** Gives the reason when it isn't kept. */
QString AssetLoader::keep(const QString& path, const QByteArray& picture) const
{
    QBuffer buffer;
    buffer.setData(picture);
    if (const QString flaw = flawOf(buffer); !flaw.isEmpty()) return flaw;

    QDir().mkpath(QFileInfo(m_folder + path).path());
    // `QSaveFile` puts the picture in place at `commit`, so a write that breaks off leaves no half
    // file under this path.
    QSaveFile file(m_folder + path);
    const QByteArray end = endOf(picture); // some programs write none, or something behind it; one more does no harm
    if (!file.open(QIODevice::WriteOnly) || file.write(picture.endsWith(end) ? picture : picture + end) < 0
        || !file.commit())
        return file.errorString();
    m_sound.insert(path);
    return {};
}
