/*
 * Buys catalogue items for money, gems or tokens and credits them. Money goes through `pay` to the
 * store, whose reports arrive in `takeReport`; gems and tokens go through `askToBuy`, whose reply
 * `bookBoughtItem` books. Store reports and ticket replies meet in `inAppShopSuccesful`, which
 * shows and credits what it knows and then emits `purchaseSuccess`. A master chest from a reply
 * goes straight to `Chests` instead.
 */
#include "shop.h"

#include "chests/chests.h"
#include "data/database.h"
#include "data/lookup.h"
#include "data/resource_holdings.h"
#include "kit/audio_manager.h"
#include "kit/dialog_message.h"
#include "kit/loading.h"
#include "kit/route_manager.h"
#include "link/analytics.h"
#include "link/command.h"
#include "link/home_data.h"
#include "purchase_result_dialog.h"

// A ticket type missing here would only refresh the holdings in `bookBoughtItem`, and only emit
// the signal in `inAppShopSuccesful`.
static bool isTicket(ShopItemType type)
{
    using enum ShopItemType;
    return type == RealtimeTicket || type == PrizeRoadTicket || type == DiceWorldTicket;
}

namespace {

/** The reply to "BuyFromShop". */
struct BoughtItem {
    ShopItemType type = ShopItemType::gem;
    int id = -1;
    int amount = 0;
    int price = 0;
    int chestId = masterChestId;
    QString chestType;
    MasterChestResult chestResult;
    std::optional<NewDiceMaster> master;

    template <class Fields> void fields(Fields& field)
    {
        field(required("type"), type);
        field(required("shop_id"), id);
        field("amount", amount);
        field("price", price);
        // The type has to be read before this, because it decides whether the chest's fields are
        // asked for. Without the return, a ticket's reply would need a `chestResult`.
        if (type != ShopItemType::master_chest) return;
        field("chest_id", chestId);
        field("chest_type", chestType);
        field(required("chestResult"), chestResult);
        field("master", master);
    }
};

void bookBoughtItem(Game& game, const BoughtItem& item, const ServerObjectMap& request)
{
    // The reply is checked against the catalogue row that was asked for. If the types differ,
    // nothing is booked from it and the holdings are requested anew; an id that isn't in the
    // catalogue skips the check.
    const auto wanted = game.the<Shop>().getShopData(request.get<qint32>("shop_id"));
    if (wanted && wanted->type != item.type) { // whatever has been bought is among the holdings
        game.the<HomeData>().request();
        return;
    }
    auto& analytics = game.the<Analytics>();
    auto& holdings = game.the<UserResourceManager>();
    const QString type = nameOf(item.type);
    if (item.type == ShopItemType::master_chest) {
        game.the<Chests>().showMaster(item.chestId, item.chestResult, item.master);
        analytics.desingEvent("Chest:Open:" + item.chestType);
        // The price comes from the reply, not from the catalogue: 50 tokens are booked as -50.
        holdings.diceToken->tryAddAmount(-item.price);
        analytics.sinkEvent(Currency::token, item.price, ResourceSource::Shop, item.chestType);
    } else if (isTicket(item.type)) {
        const RewardData tickets = RewardData::newFrom(type, item.amount).value();
        // `held` keeps its default of false here, so the tickets are credited and not just shown.
        game.the<Shop>().inAppShopSuccesful({ item.type, item.id, item.amount, type, true, { tickets } });
        holdings.gem->tryAddAmount(-item.price);
        analytics.sinkEvent(Currency::gem, item.price, ResourceSource::Shop, type + '_' + QString::number(item.amount));
    } else {
        game.the<HomeData>().request(); // nothing is credited here, but it was paid
    }
    analytics.desingEvent("Shop:" + type + ":Completed:" + QString::number(item.id));
}

// "no_master" is listed as expected because `askToBuy` tells the player about it.
const Command<BoughtItem> buyFromShopCommand {
    {
        .handler = "Shop",
        .name = "BuyFromShop",
        .errorPrefix = "buy_from_shop_error:",
        .expected = { "no_master" },
        .sendsUserId = true,
        .wait = Wait::Indicator,
        .pays = true,
    },
    bookBoughtItem,
};

}

Shop::Shop(Game& game)
    : Component(game)
{
    // Reports are heard only once this object exists, so it has to be created before the first one
    // comes.
    connect(&the<AppStore>(), &AppStore::reported, this, &Shop::takeReport);
    connect(&the<AppStore>(), &AppStore::refusedLate, this,
        [this] { PurchaseResultDialog::show(this->game(), false, DialogShowOption::OnTop); });
    // A name that is no `ShopItemType` leads to the gems.
    the<RouteManager>().add(
        "Shop/Open", [this](const QString& type) { goTo(fromName<ShopItemType>(type).value_or(ShopItemType::gem)); });
    the<RouteManager>().add("ShortOf/gem", [this](const QString&) { offerGems(); });
}

const std::vector<shopItemClass>& Shop::shopItems() const
{
    return the<Database>().get<ShopCatalogue>().items;
}

std::optional<shopItemClass> Shop::getShopData(int id) const
{
    return findBy(shopItems(), &shopItemClass::id, id);
}

std::optional<shopItemClass> Shop::itemOf(ShopItemType type) const
{
    return findBy(shopItems(), &shopItemClass::type, type);
}

int Shop::undiscountedPrice(int price, int discount)
{
    if (discount <= 0 || discount >= 100) return price;
    // Counted in 64 bits because the product may not fit an int, then cut to a full hundred and
    // capped. A price of 899 at 25 percent off gives 89900 / 75 = 1198, and so 1100.
    const qint64 whole = qint64(price) * 100 / (100 - discount);
    return int(std::min<qint64>(whole - whole % 100, std::numeric_limits<int>::max()));
}

// ---- buying

void Shop::buyWithMoney(const shopItemClass& item)
{
    // One payment at a time, for items and bundles together: a further tap is ignored while `pay`
    // runs, which keeps `m_wanted` true to it.
    if (!m_paying.running()) m_paying = pay({ nameOf(item.type), item.id, item.sku });
}

void Shop::buyWithMoney(const shopBundleClass& bundle)
{
    if (!m_paying.running()) m_paying = pay({ nameOf(ShopItemType::bundle), bundle.id, bundle.sku });
}

Routine Shop::pay(StoreProduct product)
{
    // Stored before the wait, because `celebrate` compares a report with it while the payment is
    // still running.
    m_wanted = product;
    // Only a failure is told here. Success is shown when the report arrives, and other ends pass
    // without a dialog.
    if (co_await the<AppStore>().purchase(product) == StoreEnd::Failed)
        PurchaseResultDialog::show(game(), false, DialogShowOption::OnTop);
}

void Shop::buyFromShop(int id)
{
    if (const auto item = getShopData(id)) askToBuy(*item);
}

Routine Shop::askToBuy(shopItemClass item)
{
    // The booking on success is done by the command's `bookBoughtItem`; what remains here is the
    // one error that needs its own words.
    const auto bought = co_await ask(game(), buyFromShopCommand, ServerObjectMap().put("shop_id", item.id));
    if (bought.error == "no_master")
        DialogMessage::show(game(), { .message = bought.error, .title = "sorry", .picture = "close" });
}

// ---- crediting

void Shop::takeReport(const StoreReport& report)
{
    const auto type = fromName<ShopItemType>(report.type);
    // A type this game doesn't know is logged and dropped: no dialog, no credit and no
    // `purchaseSuccess`.
    if (!type) return the<Analytics>().errorEvent(Severity::error, "book_purchase_error:" + report.type);
    inAppShopSuccesful({ *type, report.id, report.amount, report.label, true, RewardData::initRewards(report.rewards),
        report.details, report.held });
    if (type != ShopItemType::bundle)
        the<Analytics>().desingEvent("Shop:" + report.type + ":Completed:" + QString::number(report.id));
}

static RewardContent contentOf(Game& game, const Purchase& purchase, ResourceSource source)
{
    RewardContent content { toChanges(game, purchase.rewards), source, purchase.label, purchase.logEvents };
    // The emptied grant leaves the changes to be shown, but a held purchase isn't credited a
    // second time.
    if (purchase.held) content.grant = ResourceGrant {};
    return content;
}

void Shop::inAppShopSuccesful(const Purchase& purchase)
{
    if (purchase.type == ShopItemType::gem) {
        celebrate(purchase, ResourceSource::Shop);
        the<AudioManager>().play("ShopOK");
    } else if (isTicket(purchase.type)) {
        RewardContent tickets = contentOf(game(), purchase, ResourceSource::Shop);
        tickets.logEvents = true;
        DialogShowReward::show(game(), tickets);
        the<AudioManager>().play("ShopOK");
    } else if (purchase.type == ShopItemType::bundle) {
        celebrate(purchase, ResourceSource::Bundle);
    } else if (purchase.type == ShopItemType::chest) {
        // If the details can't be read as a chest, nothing is shown, yet the signal below still
        // goes out.
        if (const auto result = read<ChestResult>(purchase.details)) the<Chests>().showBought(*result, purchase.held);
    }
    emit purchaseSuccess(purchase);
}

// The result replaces the current dialog only if type and id match the payment that is still
// running. While gem pack 3 is being paid, a report for pack 5 opens on top instead.
Outcome<bool> Shop::celebrate(const Purchase& purchase, ResourceSource source)
{
    // A report that comes late finds dialogs that have nothing to do with it
    const bool isWanted = m_paying.running() && m_wanted.type == nameOf(purchase.type) && m_wanted.id == purchase.id;
    PurchaseResultDialog::show(game(), true, isWanted ? DialogShowOption::ReplaceCurrent : DialogShowOption::OnTop);
    // Queued, so that the rewards wait behind the result dialog.
    return DialogShowReward::show(game(), contentOf(game(), purchase, source), DialogShowOption::Queue);
}

// ---- ways to the shop

void Shop::goTo(ShopItemType section)
{
    const bool isInMenu = the<Loading>().sceneName() == "Menu";
    if (isInMenu && the<DialogManager>().isShowing()) the<DialogManager>().closeAll(); // they would hide the page
    the<RouteManager>().open((isInMenu ? "Menu/Shop/" : "Shop/InGame/") + nameOf(section));
}

void Shop::offerGems()
{
    const auto* box = DialogMessage::show(
        game(), { .message = "no_gem_shop", .buttons = { "no", "yes" }, .title = "sorry", .picture = "gem" });
    // The queued connection runs the handler from the event loop, after the box has finished
    // emitting, because `goTo` may close all dialogs. Button 1 is "yes", the second in the list.
    connect(
        box, &DialogMessage::finished, this,
        [this](int pressed) {
            if (pressed == 1) goTo(ShopItemType::gem);
        },
        Qt::QueuedConnection);
}
