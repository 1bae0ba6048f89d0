#include "build_settings.h"

#include "engine/device.h"
#include "engine/loopback_host.h"
#include "wire/names.h"

#include <QFile>
#include <QJsonDocument>
#include <QVariant>

static QJsonObject chosen()
{
    QFile file(":/BuildSettings.json");
    if (!file.open(QIODevice::ReadOnly)) return {};
    return QJsonDocument::fromJson(file.readAll()).object();
}

BuildSettings::BuildSettings()
    : BuildSettings(chosen())
{
}

BuildSettings::BuildSettings(const QJsonObject& settings)
    : m_server(fromName<Server>(settings["server"].toString()).value_or(Server(-1)))
    , m_store(fromName<StoreType>(settings["store"].toString()).value_or(StoreType(-1)))
    , m_language(fromName<Language>(settings["language"].toString()).value_or(Language::English))
    , m_liveopsUrl(settings["liveopsUrl"].toString())
    , m_routeEndpoints(settings["routeEndpoints"].toVariant().toStringList())
    , m_certificateAuthority(settings["certificateAuthority"].toString())
    , m_ownHosts(settings["ownHosts"].toVariant().toStringList())
    , m_adNetwork(settings["adNetwork"].toString())
    , m_platform(settings["platform"].toObject())
{
}

QString BuildSettings::storeName() const
{
    const QString name = nameOf(m_store);
    return name.isEmpty() ? "-1" : name;
}

QString BuildSettings::getPlatform()
{
    return Device::platform();
}

bool BuildSettings::hasCustomLiveops() const
{
    return m_server != Server::RouteBased && m_server != Server::LocalRouteBased && !m_liveopsUrl.isEmpty();
}

bool BuildSettings::playsOnThisMachine() const
{
    return isLoopback(QUrl(m_routeEndpoints.value(0)).host());
}

QStringList BuildSettings::ownHosts() const
{
    return playsOnThisMachine() ? m_ownHosts + QStringList(QUrl(m_routeEndpoints.first()).host()) : m_ownHosts;
}

QString BuildSettings::platformWebUrl(bool development) const
{
    if (!playsOnThisMachine()) return m_platform[development ? "devWeb" : "web"].toString();
    return QUrl(m_routeEndpoints.first()).toString(QUrl::RemovePath | QUrl::RemoveQuery);
}

QString BuildSettings::platformApiUrl(bool development) const
{
    return playsOnThisMachine() ? platformWebUrl(development) + "/api"
                                : m_platform[development ? "devApi" : "api"].toString();
}
