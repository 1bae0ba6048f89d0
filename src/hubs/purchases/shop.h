#pragma once

#include "platform/app_store.h"
#include "rewards/dialog_show_reward.h"
#include "shop_catalogue.h"

/** What the server has reported as bought. */
struct Purchase {
    ShopItemType type = ShopItemType::gem;
    int id = -1; ///< of the catalogue's row, or of the offer
    int count = 0;
    QString label {};
    bool logEvents = true;
    std::vector<RewardData> rewards {};
    ServerObjectMap details {}; ///< what the server's side of a feature has added
    bool held = false; ///< the holdings count it already: it is only shown
};

/** Where features put views on the shop's page. Each is 1016 wide, and as high as it likes. */
namespace ShopSlot {
inline constexpr char top[] = "Shop/Top"; ///< above all else: 10 offers
inline constexpr char rows[] = "Shop/Rows"; ///< below the free items: 10 battle pass
/** One whole page beside the shop's. It tells whether it is `offered`, its `tab`, whether it `isNew` to the player and when
 * it is `wanted`, and is told when it is `shown`. */
inline constexpr char secondPage[] = "Shop/SecondPage";
}

/**
 * Buys, and credits what was bought. It lives as long as the game, so no purchase depends on a screen that is open.
 *
 * Gems, tickets, chests and bundles are shown and credited here. A feature that sells something else listens:
 *
 *     shop.buyWithMoney(*shop.itemOf(ShopItemType::piggy));
 *     connect(&shop, &Shop::purchaseSuccess, this, [&shop](const Purchase& purchase) {
 *         if (purchase.type == ShopItemType::piggy) shop.celebrate(purchase, ResourceSource::Shop);
 *     });
 *
 * Who is short of gems calls `offerGems`. The routes "Shop/Open/TYPE" are `goTo` for folders that stand below this one.
 */
class Shop : public Component {
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON

public:
    explicit Shop(Game& game);
    static Shop* create(QQmlEngine* engine, QJSEngine*) { return singleFor<Shop>(engine); }

    const std::vector<shopItemClass>& shopItems() const;
    std::optional<shopItemClass> getShopData(int id) const;
    std::optional<shopItemClass> itemOf(ShopItemType type) const; ///< the first of its kind
    /** The price before a discount, down to a round hundred; the price itself when there is no discount to speak of. */
    Q_INVOKABLE static int undiscountedPrice(int price, int discount);

    // ---- buying

    void buyWithMoney(const shopItemClass& item);
    void buyWithMoney(const shopBundleClass& bundle);
    /** Tickets for gems, or a master chest for tokens. The player has been asked. */
    void buyFromShop(int id);

    // ---- crediting

    void inAppShopSuccesful(const Purchase& purchase);
    /**
     * The result dialog in the place of what sold it, or on top when it comes late; then the purchase's rewards, which that
     * credits.
     */
    Outcome<bool> celebrate(const Purchase& purchase, ResourceSource source);

    // ---- ways to the shop

    /** In the menu that section of the shop's page; anywhere else the small shop, with gems or tournament tickets. */
    void goTo(ShopItemType section);
    /** "Not enough gems. To the shop?" */
    Q_INVOKABLE void offerGems();

signals:
    /** The player has tapped it in the shop, and may or may not be able to pay. */
    void itemChosen(const shopItemClass& item);
    /** After each crediting, of every type. For a bundle, `id` is the offer that is gone now. */
    void purchaseSuccess(const Purchase& purchase);

private:
    Routine pay(StoreProduct product);
    Routine askToBuy(shopItemClass item);
    void takeReport(const StoreReport& report);

    Routine m_paying;
    StoreProduct m_wanted; ///< the last one that the player was to pay
};
