#include "support_service.h"

#include "engine/device.h"
#include "localization.h"
#include "service_url.h"
#include "user_data.h"

QUrl SupportService::supportLink() const
{
    const auto& texts = m_game.the<LocalizationManager>();
    const QString token = m_game.the<UserData>().accessToken();
    if (token.isEmpty()) return "mailto:" + texts.getValue("support_email_link");
    return prepareServiceURL(m_game, texts.getValue("support_link"));
}

void SupportService::openSupportLink() const
{
    Device::openLink(supportLink());
}
