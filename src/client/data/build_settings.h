#pragma once

#include "analytics_types.h"
#include "language.h"

#include <QJsonObject>
#include <QStringList>

/**
 * What was chosen when this build was made: its store, its servers, its first language; see cmake/BuildSettings.cmake.
 *
 * Nothing changes while the game runs. Only the program's start may name other servers, to play on one machine.
 */
class BuildSettings {
public:
    /** Which server the build is meant for. The route's answer names the real one; see `hasCustomLiveops`. */
    enum class Server {
        RouteBased,
        LocalRouteBased,
        Master,
        Release,
        Develop,
        Develop_2,
        Test,
        Liveops,
        Liveops_2,
        Localhost,
        CustomIP,
    };

    BuildSettings();
    explicit BuildSettings(const QJsonObject& settings);

    Server getServer() const { return m_server; }
    StoreType getBuildStore() const { return m_store; }
    QString storeName() const; ///< as the servers know it; "-1" when none was chosen
    Language getDefaultLanguage() const { return m_language; } ///< until the player or the route service chooses one
    static QString getPlatform();

    /** Downloaded content comes from `customLiveopsUrl` and not from where the route's answer says. */
    bool hasCustomLiveops() const;
    const QString& customLiveopsUrl() const { return m_liveopsUrl; }

    /** Base addresses of the route service, which tells where everything else is. */
    const QStringList& routeEndpoints() const { return m_routeEndpoints; }
    void setRouteEndpoints(const QStringList& endpoints) { m_routeEndpoints = endpoints; }

    /** The route service is on this machine, so the server is the local one. */
    bool playsOnThisMachine() const;
    /** Whoever serves pages from these may know who the player is. */
    QStringList ownHosts() const;
    const QString& adNetworkName() const { return m_adNetwork; }

    /** Where the studio's platform is. The local server stands in for it. */
    QString platformWebUrl(bool development) const;
    QString platformApiUrl(bool development) const;

    /** A PEM file with the authorities that the game's servers are checked against; empty: those of the device. */
    const QString& certificateAuthority() const { return m_certificateAuthority; }
    void setCertificateAuthority(const QString& path) { m_certificateAuthority = path; }

private:
    Server m_server;
    StoreType m_store;
    Language m_language;
    QString m_liveopsUrl;
    QStringList m_routeEndpoints;
    QString m_certificateAuthority;
    QStringList m_ownHosts;
    QString m_adNetwork;
    QJsonObject m_platform;
};
