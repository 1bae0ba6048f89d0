/*
 * Derives the addresses of the content server from one base address in the preferences. They are
 * put together at each call, so a new base takes effect with the next one.
 */
#include "content_bundle_data.h"

#include "data/build_settings.h"
#include "engine/game.h"
#include "engine/preferences.h"

static const QString urlKey = Preferences::keep("addressable_remote_url_base");
static const char defaultUrl[] = "https://content.brisundal.example/l0";
static const char branch[] = "/master";

ContentBundleData::ContentBundleData(Game& game)
    : m_game(game)
    , m_preferences(game.the<Preferences>())
{
}

QString ContentBundleData::remoteUrl() const
{
    return m_preferences.get<QString>(urlKey, defaultUrl);
}

void ContentBundleData::setRemoteUrl(const QString& url)
{
    // An empty text that isn't null is kept as it is.
    m_preferences.set(urlKey, url.isNull() ? defaultUrl : url);
    qInfo().noquote() << "Content comes from" << contentBundlesRemoteUrl() << "and" << staticsRemoteUrl();
}

bool ContentBundleData::hasCachedRemoteUrl() const
{
    return m_preferences.has(urlKey);
}

QString ContentBundleData::contentBundlesRemoteUrl() const
{
    const auto& settings = m_game.the<BuildSettings>();
    // A custom address replaces this one whole, with nothing appended; `staticsRemoteUrl` goes on
    // using the base address.
    return settings.hasCustomLiveops() ? settings.customLiveopsUrl() : remoteUrl() + branch + "/addressables";
}

QString ContentBundleData::staticsRemoteUrl() const
{
    return remoteUrl() + branch + "/statics/";
}
