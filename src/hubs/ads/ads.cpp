#include "ads.h"

#include "data/build_settings.h"
#include "data/server_clock.h"
#include "data/user_data.h"
#include "engine/clock.h"
#include "engine/preferences.h"
#include "kit/audio_manager.h"
#include "kit/dialog_message.h"
#include "kit/loading.h"
#include "link/analytics.h"
#include "link/service.h"
#include "platform/platform_log.h"
#include "rewards/dialog_show_reward.h"
#include "wire/flag.h"
#include "wire/names.h"

#include <QJsonArray>
#include <QJsonDocument>

static constexpr double shopFreeItemAdTimeout = 10; // seconds
static const QString nextShopKey = QStringLiteral("NextShop");
enum AdState { AdRequested = 1, AdShown, AdRewarded };

namespace {

struct AdsSettings {
    QString priority; ///< JSON: {"priority": [names of networks, the best first]}
    int shopMaxGem = 0, shopInterval = 0;
    bool shop = false, extraTurn = false, extraBonus = false, extraOnlineGame = false;

    template <class Fields> void fields(Fields& field)
    {
        field(required("priority"), priority);
        flag(field, "shop_enable", shop);
        field("shop_max_gem", shopMaxGem);
        field("shop_interval", shopInterval);
        flag(field, "extra_turn_enable", extraTurn);
        flag(field, "extra_bonus_enable", extraBonus);
        flag(field, "extra_online_game_enable", extraOnlineGame);
    }
};

struct ShopAdReward {
    int gems = 0;

    template <class Fields> void fields(Fields& field) { field(required("reward"), gems); }
};

struct BonusAdReward {
    struct Reward {
        QString type;
        int count = 0;

        template <class Fields> void fields(Fields& field)
        {
            field(required("type"), type);
            field(required("count"), count);
        }
    } reward;

    template <class Fields> void fields(Fields& field) { field(required("reward"), reward); }
};

}

static void bookShopAd(Game& game, const ShopAdReward& reward, const ServerObjectMap&)
{
    const auto gems = RewardData::newFrom("gem", reward.gems);
    if (gems && reward.gems > 0) DialogShowReward::show(game, toChanges(game, { *gems }), ResourceSource::Reward, "Shop");
}

static void bookBonusAd(Game& game, const BonusAdReward& bonus, const ServerObjectMap&)
{
    if (const auto reward = RewardData::newFrom(bonus.reward.type, bonus.reward.count))
        emit game.the<Ads>().extraBonusRewarded(*reward);
}

static CommandTerms adRewardTerms(const char* name)
{
    return { .handler = "Ads",
        .name = name,
        .test = ErrorTest::NoneOrAbsent,
        .otherwise = Unexpected::Tell,
        .sendsUserId = true,
        .wait = Wait::Indicator,
        .pays = true };
}

static const Command<ShopAdReward> shopAdsCommand { adRewardTerms("ShopAds"), bookShopAd };
static const Command<BonusAdReward> extraBonusAdsCommand { adRewardTerms("ExtraBonusAds"), bookBonusAd };

static void tellNoAds(Game& game)
{
    DialogMessage::show(game, { .message = "no_ads", .title = "sorry", .picture = "close" });
}

Ads::Ads(Game& game)
    : Component(game)
{
    connect(&the<UserData>(), &UserData::replaced, this, [this] { m_extraBonusContent.reset(); });
    the<Service>().on(this, "ExtraAd_Show", [this](const ServerObjectMap& push) { offerExtraBonus(push); });
    the<Service>().on(this, "ExtraRollAds", [](const ServerObjectMap&) { // no placement earns one: it grants nothing here
        qCInfo(platformLog, "Extra roll ads reward recieved!");
    });
    connect(this, &Ads::adsIsReady, this, [this](AdsType placement) {
        if (placement == ExtraBonus && m_extraBonusContent) emit extraBonusOffered(*std::exchange(m_extraBonusContent, {}));
    });
}

// ---- settings

bool Ads::setPriorities(const ServerObjectMap& map)
{
    const auto settings = read<AdsSettings>(map);
    if (!settings) return false;
    m_shopMaxGem = settings->shopMaxGem;
    m_shopInterval = settings->shopInterval;
    for (Placement& placement : m_placements)
        placement.active = true;
    at(Shop).active = settings->shop;
    at(ExtraTurn).active = settings->extraTurn;
    at(ExtraBonus).active = settings->extraBonus;
    at(ExtraOnlineGame).active = settings->extraOnlineGame;

    m_priorities.clear(); // a network that this build doesn't have gets no turn, or it would keep it for good
    for (const QJsonValue name : QJsonDocument::fromJson(settings->priority.toUtf8())["priority"].toArray())
        if (name == the<BuildSettings>().adNetworkName()) m_priorities.push_back(AdsAgancy::AgencyOne);
    if (m_agancyIndex >= m_priorities.size()) m_agancyIndex = 0;

    if (!m_priorities.empty() && !m_networkStarted) startNetwork();
    return true;
}

Routine Ads::startNetwork()
{
    m_networkStarted = true;
    m_networkStarted = co_await the<AgencyOneAds>().initialize();
    qCInfo(platformLog, m_networkStarted ? "AgencyOne Initialized Successfully." : "Ads are not available");
    if (!m_networkStarted) co_return;
    for (AdsType banner : { BannerAdFreeGame, BannerAdTournaments, BannerAdCreateClan, BannerAdTournamentClan })
        if (!isAdReady(banner)) load(AdsAgancy::AgencyOne, AdKind::NativeBanner, banner);
    requestInterstitialAds(EndFreeGame);
}

bool Ads::isShopAdDue() const
{
    return the<ServerClock>().timeLeft(the<Preferences>().get<QString>(nextShopKey).toLongLong()) <= 0;
}

// ---- loading

AdsAgancy Ads::currentAgancy() const
{
    return m_priorities.empty() ? AdsAgancy::None : m_priorities[m_agancyIndex];
}

AdNetwork* Ads::networkOf(AdsAgancy agancy, AdKind kind) const
{
    if (agancy == AdsAgancy::AgencyOne) return &the<AgencyOneAds>();
    return agancy == AdsAgancy::AgencyFour && kind == AdKind::Rewarded ? &the<AgencyFourAds>() : nullptr;
}

bool Ads::requestAds(AdsType placement)
{
    the<Analytics>().desingEvent("Ads:Requested:" + nameOf(placement));
    if (isAdReady(placement)) return true;
    requestFromCurrent(AdKind::Rewarded, placement);
    return false;
}

bool Ads::requestInterstitialAds(AdsType placement)
{
    if (isAdReady(placement)) return true;
    requestFromCurrent(AdKind::Interstitial, placement);
    return false;
}

bool Ads::requestBannerAds(AdsType placement)
{
    if (isAdReady(placement)) return true;
    requestFromCurrent(AdKind::NativeBanner, placement);
    return false;
}

void Ads::preloadShopFreeItemAd()
{
    if (isAdActive(ShopFreeItem) && !isAdReady(ShopFreeItem)) requestFromCurrent(AdKind::Rewarded, ShopFreeItem);
}

void Ads::requestFromCurrent(AdKind kind, AdsType placement)
{
    const AdsAgancy agancy = currentAgancy();
    if (agancy == AdsAgancy::None) return;
    load(agancy, kind, placement);
    if (kind != AdKind::NativeBanner) the<Analytics>().adsEvent(AdRequested, nameOf(agancy), nameOf(placement));
}

Routine Ads::load(AdsAgancy agancy, AdKind kind, AdsType placement)
{
    AdNetwork* network = networkOf(agancy, kind);
    if (!network || !isAdActive(placement)) co_return;
    const QString responseId = co_await network->request(kind, nameOf(placement));
    at(placement).responseId = responseId;
    at(placement).ready = responseId.isEmpty() ? AdsAgancy::None : agancy;
    if (isAdReady(placement)) co_return emit adsIsReady(placement);

    ++at(placement).failures;
    if (++m_agancyIndex >= m_priorities.size()) m_agancyIndex = 0;
}

// ---- showing

Outcome<AdEnd> Ads::showLoaded(AdKind kind, AdsType placement)
{
    if (AdNetwork* network = networkOf(std::exchange(at(placement).ready, AdsAgancy::None), kind)) {
        const Outcome<AdEnd> end = network->show(kind, at(placement).responseId);
        keepQuietUntil(end);
        return end;
    }
    Promise<AdEnd> none;
    none.complete(AdEnd::Failed);
    return none.outcome();
}

Routine Ads::keepQuietUntil(Outcome<AdEnd> end)
{
    the<AudioManager>().pauseAll();
    co_await until([&] { return !end.open(); });
    the<AudioManager>().unpauseAll();
}

Outcome<bool> Ads::showAds(AdsType placement)
{
    Promise<bool> earned;
    const Outcome<bool> outcome = earned.outcome();
    watch(placement, std::move(earned));
    return outcome;
}

Routine Ads::watch(AdsType placement, Promise<bool> earned)
{
    const AdsAgancy agancy = at(placement).ready;
    const Outcome<AdEnd> showing = showLoaded(AdKind::Rewarded, placement);
    the<Analytics>().adsEvent(AdShown, nameOf(agancy), nameOf(placement));
    the<Analytics>().desingEvent("Ads:Watched:" + nameOf(placement));
    const AdEnd end = co_await showing;

    if (end == AdEnd::Rewarded) rewardAds(agancy, placement);
    if (end == AdEnd::Failed && placement != ShopFreeItem) tellNoAds(game());
    earned.complete(end == AdEnd::Rewarded || (end == AdEnd::Failed && placement == ShopFreeItem));
    if (end == AdEnd::Failed) co_return;

    qCInfo(platformLog).noquote() << "CLOSE AD " + nameOf(placement);
    if (placement == ExtraOnlineGame) requestAds(placement);
    if (placement == ShopFreeItem) preloadShopFreeItemAd();
}

void Ads::rewardAds(AdsAgancy agancy, AdsType placement)
{
    if (placement == Shop)
        the<Preferences>().set(
            nextShopKey, QString::number(the<ServerClock>().serverTimeStamp() + m_shopInterval * qint64(1000)));
    if (placement == Shop || placement == ExtraBonus) giveAdsReward(placement);
    the<Analytics>().adsEvent(AdRewarded, nameOf(agancy), nameOf(placement));
    the<Analytics>().desingEvent("Ads:Rewarded:" + nameOf(placement));
}

Routine Ads::giveAdsReward(AdsType placement)
{
    const bool refused = placement == Shop ? (co_await ask(game(), shopAdsCommand)).refused()
                                           : (co_await ask(game(), extraBonusAdsCommand)).refused();
    if (refused) DialogMessage::show(game(), { .message = "ad_reward_refused", .title = "sorry" });
}

Routine Ads::showInterstitialAds(AdsType placement)
{
    co_await showLoaded(AdKind::Interstitial, placement);
    requestInterstitialAds(placement);
    co_await nextFrame();
}

Outcome<std::optional<NativeAdModel>> Ads::showBannerAds(AdsType placement)
{
    at(placement).ready = AdsAgancy::None;
    return the<AgencyOneAds>().showNativeBanner(at(placement).responseId);
}

// ---- the shop's free item, and the bonus that the server offers

Outcome<bool> Ads::showRewardedForShopFreeItem()
{
    Promise<bool> earned;
    const Outcome<bool> outcome = earned.outcome();
    if (!m_shopFreeItem.running()) m_shopFreeItem = gateShopFreeItem(std::move(earned)); // a second tap hears nothing
    return outcome;
}

Routine Ads::gateShopFreeItem(Promise<bool> earned)
{
    const Placement& placement = at(ShopFreeItem);
    if (placement.active && !isAdReady(ShopFreeItem) && currentAgancy() != AdsAgancy::None) {
        const int failures = placement.failures;
        const double latest = clock().realTime() + shopFreeItemAdTimeout;
        the<Loading>().showWaitingIndicator();
        preloadShopFreeItemAd();
        co_await until(
            [&] { return isAdReady(ShopFreeItem) || placement.failures > failures || clock().realTime() >= latest; });
        the<Loading>().hideWaitingIndicator();
    }
    earned.complete(!isAdReady(ShopFreeItem) || co_await showAds(ShopFreeItem));
}

void Ads::offerExtraBonus(const ServerObjectMap& push)
{
    if (push.has("error")) {
        qCWarning(platformLog).noquote() << push.get<QString>("error");
        return;
    }
    m_extraBonusContent = push.has("content") ? push.get<QString>("content") : "default_extra_reward_ad_content";
    if (requestAds(ExtraBonus)) emit extraBonusOffered(*std::exchange(m_extraBonusContent, {}));
}
