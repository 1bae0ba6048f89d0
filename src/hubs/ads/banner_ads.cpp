#include "banner_ads.h"

static constexpr double bannerRetryDelay = 5.5; // seconds

void BannerHolder::start()
{
    if (placement != Ads::None) the<AdHelper>().tryShowBannerAd(*this);
}

void BannerHolder::setAd(std::optional<NativeAdModel> ad)
{
    m_ad = std::move(ad);
    emit changed();
}

QVariantMap BannerHolder::shown() const
{
    if (!m_ad) return {};
    return { { "title", m_ad->title }, { "callToAction", m_ad->callToAction }, { "description", m_ad->description },
        { "icon", m_ad->icon } };
}

void BannerHolder::click() const
{
    if (m_ad && m_ad->onClick) m_ad->onClick();
}

AdHelper::AdHelper(Game& game)
    : Component(game)
{
    connect(&the<Ads>(), &Ads::adsIsReady, this, [this](Ads::AdsType placement) {
        const auto banner = m_banners.find(placement);
        if (banner != m_banners.end() && banner->second.holder && !banner->second.holder->ad()) show(placement);
    });
}

void AdHelper::tryShowBannerAd(BannerHolder& holder)
{
    if (!isBannerAdActive) return;
    Banner& banner = m_banners[holder.placement];
    const QPointer<BannerHolder> before = std::exchange(banner.holder, &holder);
    if (before && before->ad()) {
        if (before == &holder) return;
        holder.setAd(before->ad());
        before->setAd({});
    } else if (the<Ads>().requestBannerAds(holder.placement)) {
        show(holder.placement);
    } else if (banner.attemptsLeft > 0 && !banner.retry.running()) {
        banner.retry = retry(holder.placement);
    }
}

Routine AdHelper::show(Ads::AdsType placement)
{
    Banner& banner = m_banners[placement];
    banner.retry.stop();
    banner.attemptsLeft = Banner().attemptsLeft;
    const auto ad = co_await the<Ads>().showBannerAds(placement);
    if (banner.holder) banner.holder->setAd(ad);
}

Routine AdHelper::retry(Ads::AdsType placement)
{
    co_await realSeconds(bannerRetryDelay);
    Banner& banner = m_banners[placement];
    --banner.attemptsLeft;
    banner.retry = {};
    if (banner.holder) tryShowBannerAd(*banner.holder);
}
