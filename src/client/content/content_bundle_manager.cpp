/*
 * Loads what the registered groups want, reporting progress on the way, and hands out single
 * assets besides. `startWork` runs `work` as one routine: it renews the catalog, lets
 * `prepareDependencies` turn the groups into a flat list of loads, fetches them, passes the assets
 * on in the order of the list and then records the versions. If the catalog or an asset fails, the
 * whole round starts again. `loadItem` and `loadCachedItem` work beside it on the same store and
 * catalog.
 */
#include "content_bundle_manager.h"

#include "content_bundle_data.h"
#include "data/localization.h"
#include "data/user_data.h"
#include "engine/clock.h"
#include "engine/registry.h"
#include "link/analytics.h"
#include "link/time_logger.h"

#include <QRegularExpression>
#include <QVersionNumber>
#include <cmath>

static constexpr int maxRetryCount = 3;
static const QString slowConnection = QStringLiteral("ls_slow_connection");

/** In units of 1048576 bytes, with two decimals. */
static double fileSize(qint64 bytes)
{
    // 1572864 bytes / 10485.76 = 150, which becomes 1.5.
    return std::round(bytes / 10485.76) / 100;
}

ContentBundleManager::ContentBundleManager(Game& game)
    : Component(game)
    , m_store(game.the<ContentStore>())
    , m_milestones(game.the<TimeLogger>())
{
}

void ContentBundleManager::add(int number, std::function<ContentGroup()> group)
{
    registerOnce(m_groups, number, std::move(group), "content row");
}

// ---- the start-up load

Outcome<ContentResult> ContentBundleManager::startWork()
{
    stopAllWorks();
    Promise<ContentResult> result;
    const Outcome<ContentResult> outcome = result.outcome();
    m_work = work(std::move(result));
    return outcome;
}

Routine ContentBundleManager::work(Promise<ContentResult> result)
{
    m_startTime = clock().time();
    qint64 total = 0; // bytes to download; a retry goes on where the last one ended
    // One round and up to three more. `m_startTime` isn't reset between them, so the judgement of
    // speed covers the waits, too.
    for (int retries = 0; retries <= maxRetryCount; ++retries) {
        if (retries > 0) {
            co_await seconds(1);
            m_milestones.log("ContentBundleRetry");
        }
        if (!std::exchange(m_initialized, true)) m_milestones.log("ContentBundleInitialized");
        const ContentCatalog before = m_store.catalog();
        const Outcome<bool> catalog = m_store.updateCatalog();
        while (catalog.open()) {
            // No sizes are known yet: with 0 loaded and 1 missing, `takesMinutes` turns true as
            // soon as ten seconds have passed.
            if (total == 0 && takesMinutes(0, 1)) // else the last progress still holds
                emit progressed({ .label = the<LocalizationManager>().getValue(slowConnection) });
            co_await nextFrame();
        }
        if (!co_await catalog) continue;
        m_milestones.log("ContentBundleCatalogChecked");
        if (m_store.catalog() != before) m_milestones.log("ContentBundleCatalogUpdated");

        const Dependencies all = prepareDependencies();
        m_milestones.log("ContentBundleDependencyPrepared");

        // All files are on their way at once, but the assets are taken in order.
        std::vector<Outcome<std::optional<ContentAsset>>> assets;
        // Say 10 MB were missing and 6 arrived before a failure: the next round finds 4 missing
        // but keeps 10 as the total, so the progress goes on at 0.6.
        total = std::max(total, missing(all, 0));
        for (const Load& load : all.loads)
            assets.push_back(m_store.fetch(load.entry));
        size_t counter = 0;
        for (; counter < assets.size(); ++counter) {
            while (assets[counter].open()) {
                tellProgress(all, counter, total);
                co_await nextFrame();
            }
            const std::optional<ContentAsset>& asset = *assets[counter].value();
            // The next round begins with the first load again, so the functions of assets already
            // taken are called a second time.
            if (!asset) break;
            if (all.loads[counter].onLoaded) all.loads[counter].onLoaded(*asset);
        }
        if (counter < assets.size()) continue;

        // Recorded after the last asset has come: if it were done earlier, the round after a
        // failure would find the newest version already held and lose `hasMajorUpdate`.
        for (auto version = all.versions.begin(); version != all.versions.end(); ++version)
            m_store.setVersion(version.key(), *version);
        m_store.clean();
        tellProgress(all, counter, total);
        the<Analytics>().desingEvent("ContentBundle:Timer", clock().time() - m_startTime);
        m_milestones.log(all.hasMajorUpdate ? "LoadingHasMajorUpdate" : "ContentBundleLoadFinished");
        co_return result.complete(all.hasMajorUpdate ? ContentResult::Renewed : ContentResult::Loaded);
    }
    the<Analytics>().desingEvent("ContentBundle:OperationError");
    result.complete(m_store.isFull() ? ContentResult::NotKept : ContentResult::Failed);
}

ContentBundleManager::Dependencies ContentBundleManager::prepareDependencies() const
{
    Dependencies all;
    for (const auto& [number, wanted] : m_groups) {
        const ContentGroup group = wanted();
        // The entries are copied, as `loadItem` may renew the catalog that `find` points into
        // while these loads are under way.
        for (const ContentGroup::Asset& asset : group.assets)
            if (const ContentEntry* entry = find(asset.key)) all.loads.push_back({ *entry, asset.onLoaded });
        prepareLabel(group, all);
    }
    return all;
}

void ContentBundleManager::prepareLabel(const ContentGroup& group, Dependencies& all) const
{
    std::vector<Load> loads;
    for (const QString& key : keys(group.label))
        if (const ContentEntry* entry = find(key)) loads.push_back({ *entry, group.onLoaded });

    const QString newest = m_store.catalog().versions.value(group.label);
    // With "2.1" in the build and nothing stored, a newest of "2.1" adds no loads, while "3.0"
    // adds them and marks a major update. Once "3.0" is stored, the label is skipped if its files
    // are all here. Skipping also means that `onLoaded` isn't called. When the group or the
    // catalog names no version, the label's assets are loaded each time.
    if (!group.version.isEmpty() && !newest.isEmpty()) {
        const QString stored = m_store.version(group.label);
        const auto held = QVersionNumber::fromString(stored.isEmpty() ? group.version : stored);
        const auto remote = QVersionNumber::fromString(newest);
        const auto isHere = [this](const Load& load) { return m_store.missing(load.entry) == 0; };
        // Whoever plays now may have other variants than the last player
        if (held >= remote && (stored.isEmpty() || std::ranges::all_of(loads, isHere))) return;
        all.versions.insert(group.label, newest);
        if (held.majorVersion() < remote.majorVersion()) all.hasMajorUpdate = true;
    }
    std::ranges::move(loads, std::back_inserter(all.loads));
}

/** How many bytes have yet to arrive, from one of the loads on. */
qint64 ContentBundleManager::missing(const Dependencies& all, size_t from) const
{
    qint64 bytes = 0;
    for (size_t i = from; i < all.loads.size(); ++i)
        bytes += m_store.missing(all.loads[i].entry);
    return bytes;
}

void ContentBundleManager::tellProgress(const Dependencies& all, size_t counter, qint64 total)
{
    const qint64 missing = this->missing(all, counter);
    total = std::max(total, missing); // a file has turned out to be damaged
    const auto& texts = the<LocalizationManager>();
    const size_t count = all.loads.size();
    ContentProgress progress { .loaded = total - missing, .total = total };
    progress.label
        = texts.of(total > 0 ? "ls_calatog_update" : "ls_loading_with_counter", { qulonglong(counter), qulonglong(count) });
    if (takesMinutes(total - missing, missing)) progress.label = texts.getValue(slowConnection);
    if (total > 0) progress.sizes = texts.of("ls_downloaded_label", { fileSize(total - missing), fileSize(missing) });
    // With 4 of 10 MB missing this is 0.6; when nothing has to be downloaded, 3 of 12 assets give
    // 0.25. The first case also catches an empty list, which would divide 0 by 0.
    progress.fraction = counter == count ? 1 : total > 0 ? double(total - missing) / total : double(counter) / count;
    emit progressed(progress);
}

/** Going by what has come since the load began. */
bool ContentBundleManager::takesMinutes(qint64 loaded, qint64 missing) const
{
    const double passed = clock().time() - m_startTime;
    // The time left is missing * passed / loaded, multiplied out so that a `loaded` of 0 does no
    // harm. After 20 seconds with 5 MB here and 40 to go it is 160 seconds, above the limit of
    // 120.
    return passed > 10 && missing * passed > 120 * loaded;
}

// ---- single assets

const ContentEntry* ContentBundleManager::find(const QString& key) const
{
    return m_store.catalog().find(key, the<UserData>().testGroup());
}

Outcome<std::optional<ContentAsset>> ContentBundleManager::loadItem(const QString& key)
{
    Promise<std::optional<ContentAsset>> result;
    const auto outcome = result.outcome();
    // Not held in `m_work`, so `stopAllWorks` leaves it alone.
    load(std::move(result), key);
    return outcome;
}

Routine ContentBundleManager::load(Promise<std::optional<ContentAsset>> result, QString key)
{
    // A failed update isn't told apart: the second `find` then misses as well, and the result is
    // empty.
    if (!find(key)) co_await m_store.updateCatalog(); // it may be new
    const ContentEntry* entry = find(key);
    if (!entry) co_return result.complete({});
    result.complete(co_await m_store.fetch(*entry));
}

std::optional<ContentAsset> ContentBundleManager::loadCachedItem(const QString& key)
{
    const ContentEntry* entry = the<ContentBundleData>().hasCachedRemoteUrl() ? find(key) : nullptr;
    return entry ? m_store.cached(*entry) : std::nullopt;
}

QString contentKey(const QString& prefix, const QString& name)
{
    // The whole name must match: "7" after "season_" gives "season_7", while "../7" or an empty
    // name gives an empty key. The prefix isn't checked.
    static const QRegularExpression plain(QRegularExpression::anchoredPattern("[A-Za-z0-9_-]+"));
    return plain.match(name).hasMatch() ? prefix + name : QString();
}
