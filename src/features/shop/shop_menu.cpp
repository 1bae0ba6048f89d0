#include "shop_menu.h"

#include "ads/ads.h"
#include "assets_holder.h"
#include "chests/dialog_chest_info.h"
#include "data/database.h"
#include "data/language.h"
#include "data/localization.h"
#include "data/main_tutorial_manager.h"
#include "data/resource_holdings.h"
#include "data/user_data.h"
#include "kit/dialog_message.h"
#include "kit/loading.h"
#include "kit/menu_indicators_manager.h"
#include "link/analytics.h"
#include "link/home_data.h"
#include "purchases/shop.h"
#include "purchases/tournament_ticket.h"

static const QString exchangePack = "exchange";

ShopMenu::ShopMenu(Game& game)
    : Component(game)
{
    connect(&the<Loading>(), &Loading::sceneChanged, this, [this] { showAd(false); });
    connect(&the<HomeData>(), &HomeData::received, this, [this] {
        if (!the<MainTutorialManager>().isRunning()) checkAdsInShop(); // one thing at a time
    });
    connect(&the<Ads>(), &Ads::adsIsReady, this, [this](Ads::AdsType placement) {
        if (placement == Ads::Shop) checkAdsInShop();
    });
}

// ---- what is for sale

static QString currencyOf(ShopItemType type)
{
    if (type == ShopItemType::gem || type == ShopItemType::chest) return "money";
    return type == ShopItemType::master_chest ? "token_dice" : "gem";
}

QVariantList ShopMenu::rows(const QStringList& types) const
{
    QVariantList rows;
    for (const shopItemClass& item : the<Shop>().shopItems()) {
        if (!types.contains(nameOf(item.type))) continue;
        const bool isGem = item.type == ShopItemType::gem;
        const bool isChest = item.type == ShopItemType::chest || item.type == ShopItemType::master_chest;
        rows << QVariantMap {
            { "id", item.id },
            { "type", nameOf(item.type) },
            { "name", item.type == ShopItemType::RealtimeTicket ? "realtime_ticket" : item.identifier },
            { "picture", the<AssetsHolder>().pictureOf(item.identifier) },
            { "amount", isChest ? 0 : item.amount },
            { "currency", currencyOf(item.type) },
            { "price", item.price },
            { "discount", isGem ? std::max(0, item.discount) : 0 },
            { "oldPrice", isGem ? Shop::undiscountedPrice(item.price, item.discount) : 0 },
            { "bonus", isGem ? item.extraValue : 0 },
        };
    }
    return rows;
}

QVariantList ShopMenu::exchangePacks() const
{
    QVariantList rows;
    for (const TournamentTicketModel& pack : the<Database>().get<TournamentTicketManager>().tournamentTickets) {
        rows << QVariantMap {
            { "id", pack.id },
            { "type", exchangePack },
            { "name", pack.assetId },
            { "picture", the<AssetsHolder>().pictureOf(pack.assetId) },
            { "amount", pack.amount() },
            { "currency", "gem" },
            { "price", pack.price() },
        };
    }
    return rows;
}

void ShopMenu::clicked(const QVariantMap& row)
{
    const int id = row.value("id").toInt();
    if (row.value("type") == exchangePack)
        the<TournamentTicketController>().cardClicked(id);
    else if (const auto item = the<Shop>().getShopData(id); item && !m_asking.running())
        itemClicked(*item);
}

void ShopMenu::itemClicked(const shopItemClass& item)
{
    auto& shop = the<Shop>();
    emit shop.itemChosen(item);
    const QString picture = the<AssetsHolder>().pictureOf(item.identifier);
    if (item.type == ShopItemType::gem) {
        shop.buyWithMoney(item);
    } else if (item.type == ShopItemType::chest) {
        DialogChestInfo::showForSale(game(), item.amount, item.price, [&shop, item] { shop.buyWithMoney(item); });
    } else if (item.type == ShopItemType::master_chest) {
        if (m_hasAllMasters || !the<UserResourceManager>().diceToken->covers(item.price)) {
            const QString message = m_hasAllMasters ? "no_master" : "no_token_shop";
            DialogMessage::show(game(), { message, { "confirm" }, "attention", "token_dice" });
            return;
        }
        m_asking = buyIfSure(item.id, "buy_masters_chest_sure", picture);
    } else {
        if (!the<UserResourceManager>().gem->covers(item.price)) return shop.offerGems();
        m_asking = buyIfSure(item.id, "sure", picture);
    }
    the<Analytics>().desingEvent("Shop:" + nameOf(item.type) + ":Started:" + QString::number(item.id));
}

Routine ShopMenu::buyIfSure(int id, QString question, QString picture)
{
    const MessageContent content { question, { "no", "yes" }, "attention", picture };
    if (co_await DialogMessage::show(game(), content)->answer() == 1) the<Shop>().buyFromShop(id);
}

// ---- the gift code

namespace {

struct GiftCodeReply {
    ServerObjectArray items;

    template <class Fields> void fields(Fields& field) { field(required("items"), items); }
};

void bookGiftCode(Game& game, const GiftCodeReply& gift, const ServerObjectMap&)
{
    const auto rewards = toChanges(game, gift.items);
    if (rewards.empty()) game.the<HomeData>().request(); // something was given, but the reply doesn't say what
    DialogShowReward::show(game, rewards, ResourceSource::Gift, "Code");
}

const Command<GiftCodeReply> giftCodeCommand {
    {
        .handler = "GiftCodeHandler",
        .test = ErrorTest::ErrorPresent,
        .otherwise = Unexpected::Tell,
        .wait = Wait::Indicator,
        .pays = true,
    },
    bookGiftCode,
};

}

void ShopMenu::onClickGetGift(const QString& typed)
{
    activeGiftCode(plainDigits(typed.trimmed().toLower()));
}

Routine ShopMenu::activeGiftCode(QString code)
{
    QString error = "invalid_code";
    if (!code.isEmpty()) {
        const auto gift = co_await ask(game(), giftCodeCommand, ServerObjectMap().put("gift_code", code));
        if (gift) emit giftTaken();
        if (!gift.refused()) co_return;
        error = gift.error;
    }
    const QString message = the<LocalizationManager>().refusalKey("gift_code_error_" + error);
    DialogMessage::show(game(), { .message = message, .title = "sorry" });
}

// ---- gems for an ad, for those who have few

void ShopMenu::checkAdsInShop()
{
    auto& ads = the<Ads>();
    if (m_adShown || the<Loading>().sceneName() != "Menu" || the<UserData>().gem() >= ads.getShopMaxGem()) return;
    if (!ads.isShopAdDue() || !ads.requestAds(Ads::Shop)) return;
    the<MenuIndicatorsManager>().addIndicateValue(MenuIndicatorsManager::Shop, 1);
    showAd(true);
}

void ShopMenu::onClickedShowAds()
{
    if (!m_adShown) return;
    showAd(false);
    the<Ads>().showAds(Ads::Shop);
}

void ShopMenu::showAd(bool shown)
{
    m_adShown = shown;
    emit adChanged();
}
