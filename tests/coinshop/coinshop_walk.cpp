#include "coinshop_steps.h"
#include "engine/preferences.h"
#include "kit/route_manager.h"
#include "studio/user_velmora_id_manager.h"
#include "studio/velmora_coins.h"
#include "support/least_replies.h"
#include "support/log_ear.h"

#include <QQuickItem>

WALK(aGoodIsOrderedOnceAndFoundAmongTheOrders)
{
    const LogEar log;
    beginAnOrder(walk);
    const int coins = walk.record().amount("velmoraCoin");
    walk.picture("order");
    walk.tap("place_order");
    walk.tapTwice("yes");
    walk.see("order_success");
    walk.tap("order_list");
    walk.see("orders > good_key_ring");
    walk.picture("orders");
    walk.tap("where");
    walk.see("addressInfo > Vera Veteran");
    walk.back();
    walk.gone("addressInfo");
    walk.tap("orders > close");
    walk.see("cart > 1");
    walk.picture("shop");
    QCOMPARE(walk.record().amount("velmoraCoin"), coins - 120);
    QCOMPARE(walk.the<VelmoraCoins>().holder->amount(), coins - 120);
    QCOMPARE(log.heardOf({ "Lucky Lane", "Vera", "09120000001", "1234512345", "1234567891" }), QStringList());
}

WALK(anAddressIsAddedEditedAndDeleted)
{
    beginAnOrder(walk);
    const auto& store = walk.the<UserVelmoraIdManager>();
    walk.tap("change_address");
    walk.server().situations.refused = { "RemoveAddress" };
    walk.tap("delete");
    walk.tap("yes");
    walk.tap("ok");
    walk.server().situations.refused.clear();
    walk.tap("delete");
    walk.tap("yes");
    walk.see("addresses > no_address");

    const auto fillIn = [&](const QString& name, const QString& street) {
        walk.tap("new_address");
        walk.type("name", name);
        walk.type("street", street);
        walk.type("postalCode", "۱۲۳۴۵۶۷۸۹۰");
        walk.type("number", "09350000000");
        walk.tap("save_address");
    };
    fillIn("Mina", "1, Dice Street");
    walk.see("fill_valid_address_data");
    walk.picture("a comma");
    walk.tap("ok");
    walk.see("street").setProperty("text", "1 Dice Street\nBrisundal"); // as it is when pasted
    walk.tap("save_address");
    walk.tap("edit");
    walk.type("name", "Mina Karimi");
    walk.tap("save_address");
    walk.see("addresses > Mina Karimi");
    walk.tap("addresses > close");
    walk.see("order > Mina Karimi");
    QCOMPARE(store.addresses().size(), size_t(1));
    QCOMPARE(store.currentAddressData()->address, "1 Dice Street Brisundal");
    QCOMPARE(store.currentAddressData()->postalCode, "1234567890");

    walk.tap("change_address");
    fillIn("Nora", "2 Dice Street");
    walk.tap("addresses > close");
    walk.see("order > Mina Karimi"); // until the player chooses

    walk.tap("change_address");
    walk.tap("edit");
    walk.type("name", "Sara");
    walk.server().situations.lost = { "EditAddress" };
    walk.tap("save_address");
    const auto isSara = [](const auto& entry) { return entry.second.receiverName == "Sara"; };
    walk.until([&] { return std::ranges::any_of(store.addresses(), isSara); });

    walk.tap("ok"); // the answer was lost
    walk.tap("addressForm > close");
    walk.tap("deliver_here");
    walk.tap("addresses > close");
    walk.see("order > Sara");
    walk.tap("place_order");
    walk.tap("yes");
    walk.tap("order_list");
    walk.tap("where");
    walk.see("addressInfo > Sara");
}

WALK(aNewPlayerLearnsWhatIsMissingAndSeesAllGoods)
{
    walk.start({ .language = Language::Arabic, .height = 1920 });
    walk.the<Preferences>().remove("coin_tutorial_shown");
    walk.tap("shop");
    walk.see("shop_page"); // the other one is of no use without coins
    walk.the<RouteManager>().open("Menu/Shop/Coins");
    walk.see("coin_info_win");
    walk.tap("explanation > ok");
    walk.tap("good_stickers > buy");
    walk.see("not_enough_coin");
    walk.tap("ok");
    walk.give("velmoraCoin", 60);
    walk.picture("shop");
    walk.tap("good_stickers");
    walk.tap("good > buy");
    walk.tap("phoneAccount > close");
    walk.tap("good > close");
    walk.gone("good");

    QQuickItem& goods = walk.see("goods");
    walk.drag("goods", { 0, 900 });
    walk.until([&] {
        QMetaObject::invokeMethod(&goods, "positionViewAtEnd");
        return walk.find("good_phone") != nullptr;
    });
    QCOMPARE(goods.property("count"), 30);
    walk.tap("game_shop");
    walk.see("shop_page");
    walk.picture("the game's shop");
}

WALK(thePlayerIsAlwaysInTheCoinRanking)
{
    walk.start();
    walk.server().situations.refused = { "GetCoinLeaderboard" };
    walk.tap("options");
    walk.tap("coin_ranking");
    walk.see("retry");
    walk.server().situations.refused.clear();
    walk.tap("retry");
    walk.see("own row > -");
    walk.picture("without coins");
    walk.back();
    walk.gone("coinRanking");

    walk.give("velmoraCoin", 50'000);
    walk.tap("options");
    walk.tap("coin_ranking");
    QCOMPARE(walk.see("own row > player").property("rank"), 1);
    walk.picture("first");
    walk.tap("own row > player");
    walk.see("profile");
}
LEAST_REPLIES(thePlayerIsAlwaysInTheCoinRanking, { "GetCoinLeaderboard", { "has_golden_avatar", "dice_cover" } });
