#include "online_game_limitation_info.h"

#include "ads/ads.h"

OnlineGameLimitationInfo::OnlineGameLimitationInfo()
    : BaseDialog("Online/GameLimitView")
{
    connect(this, &BaseDialog::closed, this, [this] { m_answer.complete(m_payment); });
}

void OnlineGameLimitationInfo::start()
{
    const auto lookForAd = [this] {
        m_adReady = the<Ads>().isAdReady(Ads::ExtraOnlineGame);
        emit changed();
    };
    connect(&the<Ads>(), &Ads::adsIsReady, this, lookForAd);
    lookForAd();
}

Routine OnlineGameLimitationInfo::watch()
{
    m_adReady = false;
    emit changed();
    if (co_await the<Ads>().showAds(Ads::ExtraOnlineGame)) closeWith(Payment::Ad);
}

void OnlineGameLimitationInfo::closeWith(Payment payment)
{
    m_payment = payment;
    close();
}
