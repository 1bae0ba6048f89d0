#pragma once

#include "data/reward_data.h"
#include "platform/ad_network.h"

#include <array>

enum class AdsAgancy { None, AgencyOne, AgencyTwo, AgencyThree, AgencyFour };

/**
 * The one place through which the game asks for ads, shows them and rewards them.
 *
 *     if (ads.requestAds(Ads::ExtraTurn)) offerIt();          // or else when `adsIsReady` comes
 *     if (co_await ads.showAds(Ads::ExtraTurn)) turnTheCard();
 *
 * Whoever waits for an ad always goes on: also when none is loaded, it fails, or the player closes it early.
 */
class Ads : public Component {
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON

public:
    /** The placements. Their names go to the server and to analytics. */
    enum AdsType : int {
        None = -1,
        Shop,
        ExtraTurn,
        ExtraBonus,
        ExtraOnlineGame,
        EndFreeGame,
        BannerAdCreateClan,
        BannerAdTournamentClan,
        BannerAdTournaments,
        BannerAdFreeGame,
        ShopFreeItem,
        Count,
    };
    Q_ENUM(AdsType)

    explicit Ads(Game& game);
    static Ads* create(QQmlEngine* engine, QJSEngine*) { return singleFor<Ads>(engine); }

    /** The server's settings. False when they can't be read. */
    bool setPriorities(const ServerObjectMap& settings);

    bool isAdActive(AdsType placement) const { return at(placement).active; }
    bool isAdReady(AdsType placement) const { return at(placement).ready != AdsAgancy::None; }
    int getShopMaxGem() const { return m_shopMaxGem; } ///< the shop's ad is for those who have fewer
    bool isShopAdDue() const; ///< the pause after the last one is over

    // Each is true when an ad is loaded already.
    bool requestAds(AdsType placement);
    bool requestInterstitialAds(AdsType placement);
    bool requestBannerAds(AdsType placement);
    void preloadShopFreeItemAd();

    /** Whether the player has earned the reward. That of `Shop` and `ExtraBonus` is the server's, and is asked for here. */
    Outcome<bool> showAds(AdsType placement);
    /** Ends a frame after the ad has closed, or without one. */
    Routine showInterstitialAds(AdsType placement);
    Outcome<std::optional<NativeAdModel>> showBannerAds(AdsType placement);
    /** True unless the player closes an ad early: where none comes in time, the item is free without. */
    Outcome<bool> showRewardedForShopFreeItem();

signals:
    void adsIsReady(Ads::AdsType placement);
    /** The server offers a bonus for an ad, and that is loaded. `content` is the key of what the offer says. */
    void extraBonusOffered(const QString& content);
    /** Whoever hears it shows the reward, and so adds it to the holdings. */
    void extraBonusRewarded(const RewardData& reward);

private:
    struct Placement {
        bool active = false;
        AdsAgancy ready = AdsAgancy::None;
        QString responseId;
        int failures = 0; ///< of loads
    };
    Placement& at(AdsType placement) { return m_placements.at(size_t(placement)); }
    const Placement& at(AdsType placement) const { return m_placements.at(size_t(placement)); }

    Routine startNetwork();
    AdsAgancy currentAgancy() const;
    AdNetwork* networkOf(AdsAgancy agancy, AdKind kind) const;
    void requestFromCurrent(AdKind kind, AdsType placement);
    Routine load(AdsAgancy agancy, AdKind kind, AdsType placement);
    Outcome<AdEnd> showLoaded(AdKind kind, AdsType placement);
    Routine keepQuietUntil(Outcome<AdEnd> end);
    Routine watch(AdsType placement, Promise<bool> earned);
    void rewardAds(AdsAgancy agancy, AdsType placement);
    Routine giveAdsReward(AdsType placement);
    Routine gateShopFreeItem(Promise<bool> earned);
    void offerExtraBonus(const ServerObjectMap& push);

    std::array<Placement, Count> m_placements;
    std::vector<AdsAgancy> m_priorities;
    size_t m_agancyIndex = 0;
    int m_shopMaxGem = 0;
    int m_shopInterval = 0; ///< seconds
    bool m_networkStarted = false;
    Routine m_shopFreeItem;
    std::optional<QString> m_extraBonusContent; ///< of an offer whose ad hasn't loaded yet
};
