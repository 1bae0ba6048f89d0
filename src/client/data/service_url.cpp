#include "service_url.h"

#include "build_settings.h"
#include "engine/loopback_host.h"
#include "localization.h"
#include "user_data.h"
#include "wire/names.h"

QUrl prepareServiceURL(QString address, Language language, const QString& token, const QStringList& ownHosts)
{
    address.replace("{language}", nameOf(language));
    const QUrl page(address);
    const bool trusted = isSecure(page) && ownHosts.contains(page.host());
    return address.replace("{token}", trusted ? QUrl::toPercentEncoding(token) : QByteArray());
}

QUrl prepareServiceURL(Game& game, const QString& address)
{
    return prepareServiceURL(address, game.the<LocalizationManager>().getCurrentLanguage(),
        game.the<UserData>().accessToken(), game.the<BuildSettings>().ownHosts());
}
