#pragma once

#include "engine/component.h"
#include "engine/json_file.h"

#include <QSet>
#include <QUrl>
#include <map>

#include "content_catalog.h"

class ContentBundleData;
class Downloads;

/**
 * One asset of the downloaded content: files by name, whole and on this device. It is data only: JSON, texts, pictures,
 * sounds. Its main file bears the name of the asset.
 */
struct ContentAsset {
    QString key;
    QHash<QString, QUrl> files;

    QByteArray data() const; ///< the main file
    QJsonObject json() const; ///< the main file; empty when it is something else
};

/**
 * The downloaded content on this device: the catalog that came last, and the files that were wanted so far.
 *
 * Each file bears its SHA-256 as its name and is checked against it, when it arrives and once in every run, a little in
 * each frame. A file that is whole is never fetched again. What is loaded when, is for others to say.
 */
class ContentStore : public Component {
    Q_OBJECT

public:
    explicit ContentStore(Game& game);

    const ContentCatalog& catalog() const { return m_catalog; }
    /** Of a label's assets, as they were when all of them were brought here last; empty before that. */
    QString version(const QString& label) const;
    void setVersion(const QString& label, const QString& version);
    /** False when none arrived, or none that can be used: then the last one stays. */
    Outcome<bool> updateCatalog();

    /** Brings an asset to the device. Nothing when a file of it couldn't be had. */
    Outcome<std::optional<ContentAsset>> fetch(const ContentEntry& entry);
    /** Nothing when a file of it is missing. What hasn't been checked yet is checked at once: this is for small assets. */
    std::optional<ContentAsset> cached(const ContentEntry& entry);
    /** How many bytes of an asset have yet to arrive. */
    qint64 missing(const ContentEntry& entry);

    bool isFull() const { return m_isFull; } ///< a file that has come since the catalog couldn't be kept

    /** Deletes the files that the catalog doesn't know any more. */
    void clean();

protected:
    void update(double delta) override;

private:
    struct Arrival {
        Outcome<bool> whole;
        qint64 received = 0;
    };

    QString path(const QString& sha256) const { return m_folder + '/' + sha256; }
    bool has(const ContentFile& file);
    bool isKnownWhole(const ContentFile& file);
    void trust(const ContentFile& file); ///< in this run and the next ones
    Routine check(ContentFile file);
    Outcome<bool> fetchFile(const ContentFile& file);
    Routine receiveCatalog(Promise<bool> usable);
    Routine receive(Promise<std::optional<ContentAsset>> result, ContentEntry entry);
    Routine receiveFile(Promise<bool> whole, ContentFile file);
    Routine download(ContentFile file);
    QString keep(const ContentFile& file, const QByteArray& data);

    const QString m_folder;
    const JsonFile m_catalogFile, m_versionFile;
    ContentBundleData& m_addresses;
    Downloads& m_downloads;
    ContentCatalog m_catalog;
    QSet<QString> m_whole; ///< files that have been checked in this run
    qint64 m_hashed = 0; ///< bytes, in this frame
    std::map<QString, Arrival> m_arrivals; ///< whoever wants a file that is on its way, waits with the others
    bool m_isFull = false;
};
