#pragma once

#include "content_store.h"

#include <map>

class TimeLogger;

/**
 * What an area wants to have on the device before the menu opens.
 *
 * An asset without a function is only brought there, for whoever loads it later. One that the catalog doesn't know is
 * left out.
 */
struct ContentGroup {
    using OnLoaded = std::function<void(const ContentAsset&)>;
    struct Asset {
        QString key;
        OnLoaded onLoaded;
    };

    std::vector<Asset> assets {};
    QString label {}; ///< all assets with this label, too
    OnLoaded onLoaded {}; ///< for each of those
    QString version {}; ///< of the label's assets that are part of this build: only newer ones are wanted
};

/** The key made of a name that the server gives; empty unless that is plain letters, digits, "_" and "-". */
QString contentKey(const QString& prefix, const QString& name);

/** How far the start-up load is. */
struct ContentProgress {
    QString label {}; ///< "Getting what's new … 3 of 12", or that it will take minutes
    QString sizes {}; ///< "0.4 done, 1.2 to go"; empty when nothing has to be downloaded
    double fraction = 0; ///< from 0 to 1
    qint64 loaded = 0; ///< bytes that have been downloaded
    qint64 total = 0; ///< and those that have to be
};

enum class ContentResult {
    Loaded,
    Renewed, ///< loaded, with a new major version of the loading screen: it has to be shown anew
    Failed, ///< whatever was tried
    NotKept, ///< it came, but the device has no room for it
};

/**
 * Brings the downloaded content up to date after each login, and gives out single assets at any time.
 *
 * Each area registers the groups that it needs, in `installContent` and its like:
 *
 *     content.add(12, [] { return ContentGroup { .label = "popup" }; });
 *
 * and loads the rest when it is needed:
 *
 *     const std::optional<ContentAsset> season = co_await content.loadItem("season_7");
 *     if (season) show(season->json(), season->files["background"]);
 *
 * It shows nothing: the loading screen follows `progressed` and decides what becomes of the result.
 */
class ContentBundleManager : public Component {
    Q_OBJECT

public:
    explicit ContentBundleManager(Game& game);

    /** Groups load in the order of their numbers. What a group wants is asked anew each time. */
    void add(int number, std::function<ContentGroup()> group);

    /** Loads all groups. A load that is under way ends without a result, as it does with `stopAllWorks`. */
    Outcome<ContentResult> startWork();
    void stopAllWorks() { m_work.stop(); }

    /** An asset by its key, downloaded if need be; nothing when it can't be had. */
    Outcome<std::optional<ContentAsset>> loadItem(const QString& key);
    /** Only if all of it is on the device already. */
    std::optional<ContentAsset> loadCachedItem(const QString& key);
    /** The keys of all assets with a label. */
    QStringList keys(const QString& label) const { return m_store.catalog().keys(label); }

signals:
    void progressed(const ContentProgress& progress);

private:
    struct Load {
        ContentEntry entry;
        ContentGroup::OnLoaded onLoaded;
    };
    struct Dependencies {
        std::vector<Load> loads;
        QHash<QString, QString> versions; ///< to be kept when all is loaded
        bool hasMajorUpdate = false;
    };

    Routine work(Promise<ContentResult> result);
    Dependencies prepareDependencies() const;
    void prepareLabel(const ContentGroup& group, Dependencies& all) const;
    qint64 missing(const Dependencies& all, size_t from) const;
    void tellProgress(const Dependencies& all, size_t counter, qint64 total);
    bool takesMinutes(qint64 loaded, qint64 missing) const;
    Routine load(Promise<std::optional<ContentAsset>> result, QString key);
    const ContentEntry* find(const QString& key) const;

    ContentStore& m_store;
    TimeLogger& m_milestones;
    std::map<int, std::function<ContentGroup()>> m_groups;
    Routine m_work;
    double m_startTime = 0; // of the last load
    bool m_initialized = false; // a load has begun in this run
};
