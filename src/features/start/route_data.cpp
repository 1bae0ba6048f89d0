/*
 * Turns the route service's JSON into optional parts, each read by itself so that one broken part
 * doesn't cost the others. Long texts are then cut, and links are removed if the asked address
 * wasn't secure. The small methods below judge the result for the start.
 */
#include "route_data.h"

#include "link/encryption.h"
#include "link/link_log.h"
#include "wire/json.h"
#include "wire/names.h"

/** To what a player would read: a text without end would freeze the start, which has to lay it out. */
static void shorten(QString& text)
{
    constexpr int mostLetters = 2000;
    // A text of exactly 2000 stays whole; a longer one ends up with 2001 characters, the last
    // being the ellipsis.
    if (text.size() > mostLetters) text = text.left(mostLetters) + u'…';
}

RouteData::RouteData(const QJsonObject& answer, const QUrl& asked)
    : isTrusted(isSecure(asked))
    , isLocal(isLoopback(asked.host()))
{
    const ServerObjectMap map = fromJson(answer);
    // An error name that isn't known becomes `unexpected`, which `isRefusal` counts as a refusal.
    // Without "err" the code stays `none`.
    if (const auto error = read<QString>(map, "err"))
        errorCode = fromName<ErrorCodes>(*error).value_or(ErrorCodes::unexpected);
    version = read<VersionData>(map, "version");
    server = read<ServerData>(map, "server");
    localization = read<LocalizationData>(map, "localization");
    announcement = read<AnnouncementData>(map, "announcement");
    maintenance = read<MaintenanceData>(map, "maintenance");
    if (!map.ok()) qCWarning(linkLog).noquote() << "The route's answer is broken:" << map.error();

    if (version) shorten(version->updateLog);
    if (announcement) shorten(announcement->title);
    if (announcement) shorten(announcement->message);
    if (maintenance) shorten(maintenance->message);

    if (isTrusted) return;
    if (version) version->newVersionUrl.clear();
    if (announcement) announcement->url.clear();
    // Keeps the language's name and empties both addresses.
    if (localization) localization = LocalizationData { localization->name, {}, {} };
}

bool RouteData::isRefusal() const
{
    return errorCode != ErrorCodes::none && errorCode != ErrorCodes::client_out_of_date
        && errorCode != ErrorCodes::under_maintenance;
}

RouteData::VersionData::States RouteData::VersionData::state() const
{
    // An unknown name counts as the strictest update, not as being up to date.
    return fromName<States>(versionState).value_or(States::hard_update);
}

int RouteData::MaintenanceData::minutesLeft(const QDateTime& now) const
{
    // 150 seconds give 2 minutes; 59 give 0, which is raised to 1. A time that has passed or can't
    // be read gives 1 as well, since `secsTo` returns 0 for an invalid date.
    return int(std::max<qint64>(1, now.secsTo(QDateTime::fromString(until, Qt::ISODate)) / 60));
}
