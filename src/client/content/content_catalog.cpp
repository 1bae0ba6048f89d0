/*
 * Reads the content server's list of assets and finds entries in it by key or label. `read` drops
 * entries whose names, hashes or sizes are out of bounds, then builds the index `places`, which
 * `find` depends on.
 */
#include "content_catalog.h"

#include "wire/json.h"

#include <QRegularExpression>
#include <algorithm>

static constexpr int knownFormat = 1;
static constexpr qint64 largestListedFile = 64 * 1024 * 1024;

bool isPlainName(const QString& text)
{
    // `\z` is stricter than `$`, which would let a line break through at the end.
    static const QRegularExpression plain("\\A[A-Za-z0-9_-]{1,100}\\z");
    return plain.match(text).hasMatch();
}

bool ContentFile::isSound() const
{
    static const QRegularExpression hash("\\A[0-9a-f]{64}\\z");
    return isPlainName(name) && hash.match(sha256).hasMatch() && size >= 0 && size <= largestListedFile;
}

bool ContentEntry::isSound() const
{
    return isPlainName(key) && std::ranges::all_of(files, &ContentFile::isSound);
}

bool ContentEntry::isVariant() const
{
    return std::ranges::any_of(labels, [](const QString& label) { return fromName<TestGroup>(label).has_value(); });
}

std::optional<ContentCatalog> ContentCatalog::read(const QJsonObject& json)
{
    std::optional<ContentCatalog> catalog = ::read<ContentCatalog>(fromJson(json));
    if (!catalog || catalog->format != knownFormat) return {};
    std::erase_if(catalog->assets, [](const ContentEntry& asset) {
        if (!asset.isSound()) qWarning() << "An asset is refused for its names or sizes:" << asset.key;
        return !asset.isSound();
    });
    // Built after the refusals, since erasing shifts the positions that are stored here.
    for (size_t place = 0; place < catalog->assets.size(); ++place)
        catalog->places.emplace(catalog->assets[place].key, place);
    return catalog;
}

// The variant of the player's group wins wherever it stands, then the asset that is no variant. A
// key that has variants for other groups alone gives null.
const ContentEntry* ContentCatalog::find(const QString& key, TestGroup group) const
{
    const ContentEntry* usual = nullptr;
    const auto [first, last] = places.equal_range(key);
    for (auto place = first; place != last; ++place) {
        const ContentEntry& asset = assets[place->second];
        if (asset.labels.contains(nameOf(group))) return &asset;
        if (!asset.isVariant()) usual = &asset;
    }
    return usual;
}

QStringList ContentCatalog::keys(const QString& label) const
{
    QStringList keys;
    for (const ContentEntry& asset : assets)
        if (asset.labels.contains(label)) keys << asset.key;
    keys.removeDuplicates(); // a test group's variant has the same
    return keys;
}
