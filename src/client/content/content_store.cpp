/*
 * Keeps downloaded content in one folder, under file names that are SHA-256 hashes. A fetch starts
 * a routine for each file not yet known to be whole: it checks a copy on the device first and
 * downloads only when that fails. `m_whole` is the common result of both ways, and in the end
 * `cached` builds the asset from it. Files on their way stand in `m_arrivals`, so that several
 * callers share one download. The hashing in `check` draws on a budget that `update` renews.
 */
#include "content_store.h"

#include "content_bundle_data.h"
#include "downloads.h"

#include <QCryptographicHash>
#include <QDir>
#include <QJsonDocument>

static constexpr qint64 largestCatalog = 4 * 1024 * 1024;
static constexpr qint64 hashedPerFrame = 1024 * 1024; // bytes

static QString hash(const QByteArray& data)
{
    // Lower-case hex. The comparisons with the catalog are exact, so its hashes have to be
    // lower-case too.
    return QCryptographicHash::hash(data, QCryptographicHash::Sha256).toHex();
}

/**
 * The date that a file bears once its content has been checked. Whoever changes it later changes its date too, so on the
 * next start a look at that is enough.
 */
static QDateTime stampOf(const ContentFile& file)
{
    // Seven hex digits are at most 268'435'455, which fits an int and keeps the date between 2001
    // and 2010. A file written just now therefore can't bear its stamp by chance. A hash that
    // begins with 0000010 gives 1'000'000'016.
    return QDateTime::fromSecsSinceEpoch(1'000'000'000 + file.sha256.left(7).toInt(nullptr, 16));
}

static QByteArray contentOf(const QString& path)
{
    QFile file(path);
    // A file that can't be opened looks like an empty one.
    return file.open(QIODevice::ReadOnly) ? file.readAll() : QByteArray();
}

QByteArray ContentAsset::data() const
{
    return contentOf(files.value(key).toLocalFile());
}

QJsonObject ContentAsset::json() const
{
    // Bytes that are no JSON, or a JSON array, end up as an empty object.
    return QJsonDocument::fromJson(data()).object();
}

ContentStore::ContentStore(Game& game)
    : Component(game)
    , m_folder(game.folder() + "/content")
    , m_catalogFile(m_folder + "/catalog.json")
    , m_versionFile(m_folder + "/versions.json")
    , m_addresses(game.the<ContentBundleData>())
    , m_downloads(game.the<Downloads>())
{
    const QJsonObject last = m_catalogFile.read().value_or(QJsonObject());
    // The stored catalog serves until `updateCatalog` brings a newer one; without a usable one the
    // store starts with an empty catalog.
    if (!last.isEmpty()) m_catalog = ContentCatalog::read(last).value_or(ContentCatalog());
}

// ---- the catalog

Outcome<bool> ContentStore::updateCatalog()
{
    m_isFull = false;
    Promise<bool> usable;
    // Taken before the promise moves into the routine, as afterwards there is nothing left to ask.
    const Outcome<bool> outcome = usable.outcome();
    receiveCatalog(std::move(usable));
    return outcome;
}

Routine ContentStore::receiveCatalog(Promise<bool> usable)
{
    const QUrl address(m_addresses.contentBundlesRemoteUrl() + "/catalog.json");
    const Download download = co_await m_downloads.get(address, largestCatalog);
    const QJsonObject json = QJsonDocument::fromJson(download.data).object();
    const std::optional<ContentCatalog> catalog = ContentCatalog::read(json);
    if (catalog) {
        m_catalog = *catalog;
        // Stored as it came, so the constructor can read it in the same way on the next start.
        m_catalogFile.write(json);
    } else {
        qWarning().noquote() << "No content catalog:" << (download.error.isEmpty() ? "it makes no sense" : download.error);
    }
    // Comes last, so whoever waited already sees the new catalog.
    usable.complete(catalog.has_value());
}

QString ContentStore::version(const QString& label) const
{
    return m_versionFile.read().value_or(QJsonObject())[label].toString();
}

void ContentStore::setVersion(const QString& label, const QString& version)
{
    // The whole file is read and written again, or the versions of the other labels would be lost.
    QJsonObject versions = m_versionFile.read().value_or(QJsonObject());
    versions[label] = version;
    m_versionFile.write(versions);
}

// ---- assets

Outcome<std::optional<ContentAsset>> ContentStore::fetch(const ContentEntry& entry)
{
    Promise<std::optional<ContentAsset>> result;
    const auto outcome = result.outcome();
    receive(std::move(result), entry);
    return outcome;
}

Routine ContentStore::receive(Promise<std::optional<ContentAsset>> result, ContentEntry entry)
{
    std::vector<Outcome<bool>> files;
    // All files are started before the first is awaited, so they arrive side by side.
    for (const ContentFile& file : entry.files)
        if (!m_whole.contains(file.sha256)) files.push_back(fetchFile(file));
    for (const Outcome<bool>& file : files)
        co_await file;
    // Whether a single file failed isn't looked at above: `cached` finds that out, and one lacking
    // file means no asset.
    result.complete(cached(entry));
}

std::optional<ContentAsset> ContentStore::cached(const ContentEntry& entry)
{
    ContentAsset asset { entry.key, {} };
    for (const ContentFile& file : entry.files) {
        if (!has(file)) return {};
        asset.files.insert(file.name, QUrl::fromLocalFile(path(file.sha256)));
    }
    return asset;
}

qint64 ContentStore::missing(const ContentEntry& entry)
{
    qint64 bytes = 0;
    for (const ContentFile& file : entry.files) {
        if (m_whole.contains(file.sha256) || QFile::exists(path(file.sha256))) continue; // until its check says otherwise
        const auto arrival = m_arrivals.find(file.sha256);
        // A file of 1000 bytes of which 400 are here counts 600.
        bytes += file.size - (arrival == m_arrivals.end() ? 0 : arrival->second.received);
    }
    return bytes;
}

// ---- files

bool ContentStore::has(const ContentFile& file)
{
    if (isKnownWhole(file)) return true;
    const QString path = this->path(file.sha256);
    if (!QFile::exists(path)) return false;
    // Reads and hashes the whole file within this call, unlike `check`. A damaged copy is deleted,
    // so that a later fetch brings it anew.
    if (hash(contentOf(path)) == file.sha256)
        trust(file);
    else
        QFile::remove(path);
    return m_whole.contains(file.sha256);
}

bool ContentStore::isKnownWhole(const ContentFile& file)
{
    if (m_whole.contains(file.sha256)) return true;
    // A file that isn't there has an invalid date, which equals no stamp.
    if (QFileInfo(path(file.sha256)).lastModified() != stampOf(file)) return false;
    m_whole.insert(file.sha256);
    return true;
}

void ContentStore::trust(const ContentFile& file)
{
    m_whole.insert(file.sha256);
    QFile onDevice(path(file.sha256));
    // Qt sets the time only on an open file, and `ReadWrite` doesn't truncate it as `WriteOnly`
    // would. When this fails, the file still counts as whole in this run and is hashed again in
    // the next.
    if (onDevice.open(QIODevice::ReadWrite)) onDevice.setFileTime(stampOf(file), QFileDevice::FileModificationTime);
}

void ContentStore::update(double)
{
    m_hashed = 0;
}

/** Like `has`, but it takes its time: all files together get a part of each frame. */
Routine ContentStore::check(ContentFile file)
{
    QFile onDevice(path(file.sha256));
    if (isKnownWhole(file) || !onDevice.exists()) co_return;
    QCryptographicHash hash(QCryptographicHash::Sha256);
    for (bool more = true; more;) {
        // A loop, as other checks may have used up the new frame's budget before this one gets its
        // turn.
        while (m_hashed >= hashedPerFrame)
            co_await nextFrame();
        // Opened only once there is budget, so files that wait hold no handle.
        if (!onDevice.isOpen() && !onDevice.open(QIODevice::ReadOnly)) break;
        // Takes what the others left: after 300 KiB in this frame, at most 724 KiB.
        const QByteArray part = onDevice.read(hashedPerFrame - m_hashed);
        hash.addData(part);
        m_hashed += part.size();
        // An empty part also ends the loop, or a read error would keep it going for ever.
        more = !part.isEmpty() && !onDevice.atEnd();
    }
    // A file that couldn't be opened arrives here with the hash of no bytes, doesn't match and is
    // removed like a damaged one.
    if (hash.result().toHex() == file.sha256)
        trust(file);
    else
        onDevice.remove();
}

Outcome<bool> ContentStore::fetchFile(const ContentFile& file)
{
    const auto arrival = m_arrivals.find(file.sha256);
    if (arrival != m_arrivals.end()) return arrival->second.whole;

    Promise<bool> whole;
    const Outcome<bool> outcome = whole.outcome();
    // Has to be there before the routine starts: that one reports its progress into the entry and
    // erases it at the end.
    m_arrivals.insert({ file.sha256, { outcome } });
    receiveFile(std::move(whole), file);
    return outcome;
}

Routine ContentStore::receiveFile(Promise<bool> whole, ContentFile file)
{
    co_await check(file);
    if (!m_whole.contains(file.sha256)) co_await download(file);
    // Erased before the outcome is known, so whoever is woken by a failure and asks again gets a
    // new attempt, not the old answer.
    m_arrivals.erase(file.sha256);
    whole.complete(m_whole.contains(file.sha256));
}

Routine ContentStore::download(ContentFile file)
{
    const QUrl address(m_addresses.contentBundlesRemoteUrl() + '/' + file.sha256);
    // The entry exists as long as this can be called, since `receiveFile` erases it only after the
    // download.
    const auto onProgress = [this, file](qint64 received) { m_arrivals.at(file.sha256).received = received; };
    // The size in the catalog is the limit, so a longer file is given up on the way.
    const Download download = co_await m_downloads.get(address, file.size, onProgress);
    const QString error = download.error.isEmpty() ? keep(file, download.data) : download.error;
    if (!error.isEmpty()) qWarning().noquote() << "The content file" << file.name << "can't be had:" << error;
}

/** Gives the reason when it isn't kept. */
QString ContentStore::keep(const ContentFile& file, const QByteArray& data)
{
    if (hash(data) != file.sha256) return "it is another one than the catalog says";
    QDir().mkpath(m_folder);
    QFile onDevice(path(file.sha256)); // should the game end in the middle of this, the next run's check finds out
    // The flush makes a full device show here, before the file is trusted.
    if (!onDevice.open(QIODevice::WriteOnly) || onDevice.write(data) != data.size() || !onDevice.flush()) {
        m_isFull = true;
        // Read before the removal, which resets the file's error.
        const QString error = onDevice.errorString();
        onDevice.remove(); // or it would take the last room on the device
        return error;
    }
    // Closed before `trust` sets the date, as a late write would change it again.
    onDevice.close();
    trust(file);
    return {};
}

void ContentStore::clean()
{
    QSet<QString> known;
    for (const ContentEntry& asset : m_catalog.assets)
        for (const ContentFile& file : asset.files)
            known.insert(file.sha256);
    // A deleted file mustn't stay known as whole, or it would never be fetched again should a
    // later catalog name it.
    m_whole.intersect(known);
    // The catalog and the versions lie in the same folder and are spared by their ending. With an
    // empty catalog all other files go.
    for (const QString& name : QDir(m_folder).entryList(QDir::Files))
        if (!known.contains(name) && !name.endsWith(".json")) QFile::remove(path(name));
}
