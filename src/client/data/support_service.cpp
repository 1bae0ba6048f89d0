#include "support_service.h"

#include "engine/device.h"
#include "localization.h"
#include "service_url.h"
#include "user_data.h"

static const QStringList ownHosts { "brisundal.example" }; // whoever serves these pages may know who the player is

QUrl SupportService::supportLink() const
{
    const auto& texts = m_game.the<LocalizationManager>();
    const QString token = m_game.the<UserData>().accessToken();
    if (token.isEmpty()) return "mailto:" + texts.getValue("support_email_link");
    return prepareServiceURL(texts.getValue("support_link"), texts.getCurrentLanguage(), token, ownHosts);
}

void SupportService::openSupportLink() const
{
    Device::openLink(supportLink());
}
