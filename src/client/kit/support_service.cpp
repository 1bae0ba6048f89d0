#include "support_service.h"

#include "data/localization.h"
#include "data/service_url.h"
#include "data/user_data.h"
#include "open_link.h"

QUrl SupportService::supportLink() const
{
    const auto& texts = m_game.the<LocalizationManager>();
    const QString token = m_game.the<UserData>().accessToken();
    if (token.isEmpty()) return "mailto:" + texts.getValue("support_email_link");
    return prepareServiceURL(m_game, texts.getValue("support_link"));
}

void SupportService::openSupportLink() const
{
    openLink(m_game, supportLink());
}
