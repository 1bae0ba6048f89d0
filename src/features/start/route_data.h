#pragma once

#include "wire/fields.h"

#include <QDateTime>
#include <QUrl>

/**
 * What the route service answers: where the game's servers are, and what the player must know before they are needed.
 *
 * A part that is missing or broken is left out; the rest still counts.
 */
struct RouteData {
    enum class ErrorCodes { none, unexpected, no_require_params, empty_result, client_out_of_date, under_maintenance };

    struct VersionData {
        enum class States { up_to_date, patch_update, soft_update, hard_update };

        QString versionState;
        QString updateLog; ///< what is new
        QString newVersionUrl;

        States state() const; ///< the safe one when its name isn't known
        template <class Fields> void fields(Fields& field)
        {
            field(required("version_state"), versionState);
            field("update_log", updateLog);
            field("new_version_url", newVersionUrl);
        }
    };

    struct ServerData {
        QString host;
        std::vector<int> ports; ///< for the realtime connection, for HTTP and for HTTPS

        template <class Fields> void fields(Fields& field)
        {
            field(required("host"), host);
            field(required("ports"), ports);
        }
    };

    struct LocalizationData {
        QString name; ///< of a `Language`
        QString liveopsUrl; ///< the base address of downloaded content
        QString routerUrl; ///< the endpoint to ask from now on

        template <class Fields> void fields(Fields& field)
        {
            field(required("name"), name);
            field(required("liveops_url"), liveopsUrl);
            field("router_url", routerUrl);
        }
    };

    struct AnnouncementData {
        int id = 0;
        QString title;
        QString message;
        QString url;

        template <class Fields> void fields(Fields& field)
        {
            field(required("id"), id);
            field(required("title"), title);
            field(required("message"), message);
            field("url", url);
        }
    };

    struct MaintenanceData {
        QString message;
        QString until;

        /** Whole ones, and at least one. */
        int minutesLeft(const QDateTime& now) const;
        template <class Fields> void fields(Fields& field)
        {
            field("message", message);
            field("until", until);
        }
    };

    /** `asked` is the address that it answers. Where anybody could have done that, the links in it are left out. */
    RouteData(const QJsonObject& answer, const QUrl& asked);

    /** The service has no route for this game. An old game and a maintenance have one: the player is told why. */
    bool isRefusal() const;
    bool updates(VersionData::States how) const { return version && version->state() == how; }

    bool isTrusted; ///< it comes from the route service for certain
    bool isLocal; ///< that runs on this machine: only such a route may lead to a server without encryption
    ErrorCodes errorCode = ErrorCodes::none;
    std::optional<VersionData> version;
    std::optional<ServerData> server;
    std::optional<LocalizationData> localization;
    std::optional<AnnouncementData> announcement;
    std::optional<MaintenanceData> maintenance; ///< its presence alone means that nobody can play
};
