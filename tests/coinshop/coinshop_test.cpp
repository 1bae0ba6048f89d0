#include "coinshop/user_velmora_shop_manager.h"
#include "coinshop/velmora_coin_handler.h"
#include "coinshop/velmora_shop_panel.h"
#include "kit/dialog_manager.h"
#include "support/online_stage.h"

#include <QTest>

class CoinshopTest : public QObject {
    Q_OBJECT

private slots:
    void aRefreshDuringALoadDoublesNothing()
    {
        OnlineStage stage;
        stage.signIn();
        auto& panel = stage.game.add(std::make_unique<VelmoraShopPanel>());
        const auto holds = [&](int count) { return stage.passUntil([&] { return panel.goods()->count() == count; }); };
        panel.setShown(true);
        panel.refresh();
        QVERIFY(holds(8));
        panel.loadMore();
        panel.refresh();
        panel.showDetails(0); // it has gone under the finger
        QVERIFY(!stage.game.the<DialogManager>().hasAny());
        QVERIFY(holds(8));
        for (int count : { 16, 24, 30 }) {
            panel.loadMore();
            panel.loadMore();
            QVERIFY(holds(count));
        }
        QSet<QString> names;
        for (int row = 0; row < 30; ++row)
            names << panel.goods()->at(row).toMap()["name"].toString();
        QCOMPARE(names.size(), 30);
        QVERIFY(panel.property("endReached").toBool());
    }

    void aBadGoodIsLeftOutAndMoreAreAskedFor()
    {
        OnlineStage stage;
        stage.signIn();
        stage.server->add(Handler("VelmoraCoin").underItsName().on("GetShopItems", [](Player&, const ServerObjectMap&) {
            return ServerObjectMap().put("items", R"([{"name": "?"})" + QString(R"(, {"id": 5})").repeated(7) + ']');
        }));
        auto& panel = stage.game.add(std::make_unique<VelmoraShopPanel>());
        panel.setShown(true);
        QVERIFY(stage.passUntil([&] { return panel.goods()->count() == 7; }));
        QVERIFY(!panel.property("endReached").toBool());
    }

    void theLastPieceIsSoldOnceUntilNewOnesCome()
    {
        constexpr int greenMug = 15, smartphone = 30;
        OnlineStage stage;
        stage.signIn();
        QSqlQuery account = stage.server->store().run("SELECT id FROM accounts WHERE device IS NOT NULL");
        QVERIFY(account.next());
        stage.server->makeVeteran(account.value(0).toInt());
        const auto order = [&](int good, int address) {
            const auto answer = stage.game.the<VelmoraCoinHandler>().purchase(good, address);
            return stage.passUntil([&] { return !answer.open(); }) ? answer.value()->record.response : "nothing";
        };
        QCOMPARE(order(smartphone, 1), "not_enough_coin");
        QCOMPARE(order(greenMug, 2), "no_address");
        QCOMPARE(order(greenMug, 1), "ok");
        QCOMPARE(order(greenMug, 1), "no_stock");
        stage.skipHours(3 * 24);
        QCOMPARE(order(greenMug, 1), "ok");

        const auto& shop = stage.game.the<UserVelmoraShopManager>();
        QCOMPARE(shop.purchases().size(), size_t(2));
        QVERIFY(shop.purchases()[0].trackingNumber > std::numeric_limits<qint32>::max());
        QCOMPARE(shop.property("balance"), stage.server->record(account.value(0).toInt()).amount("velmoraCoin"));
    }
};

QTEST_MAIN(CoinshopTest)
#include "coinshop_test.moc"
