#include "service_url.h"

#include "wire/names.h"

QUrl prepareServiceURL(QString address, Language language, const QString& token, const QStringList& ownHosts)
{
    address.replace("{language}", nameOf(language));
    const QUrl page(address);
    const bool trusted = page.scheme() == "https" && ownHosts.contains(page.host());
    return address.replace("{token}", trusted ? QUrl::toPercentEncoding(token) : QByteArray());
}
