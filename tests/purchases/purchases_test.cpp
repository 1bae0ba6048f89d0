#include "chests/chest_data.h"
#include "data/database.h"
#include "data/reward_event_visibility.h"
#include "data/user_data.h"
#include "engine/preferences.h"
#include "kit/dialog_message.h"
#include "link/credentials.h"
#include "link/home_data.h"
#include "purchases/purchase_result_dialog.h"
#include "purchases/shop.h"
#include "purchases/tournament_ticket.h"
#include "support/message.h"
#include "support/online_stage.h"

#include <QTest>

class PurchasesTest : public QObject {
    Q_OBJECT

private slots:
    void whatTheGameDoesNotKnowIsSkipped()
    {
        Stage stage;
        auto& database = stage.game.the<Database>();
        const ServerObjectMap reply = message(R"({
            'shop': [{'id': 1, 'type': 'gem'}, {'id': 2, 'type': 'castle'}, {'id': 3, 'type': 'piggy'}], 'allShopBundles': [],
            'exchange_items': [{'id': 4, 'costs': {'gem': -30}, 'earns': {'ticket': 5}}, {'id': 5}],
            'chests': [{'id': 2, 'gem3_count': 60}]})");
        QVERIFY(database.init<ShopCatalogue>(reply) && database.init<TournamentTicketManager>(reply)
            && database.init<ChestsManager>(reply));
        QCOMPARE(stage.game.the<Shop>().shopItems().size(), 2);
        QCOMPARE(stage.game.the<Shop>().itemOf(ShopItemType::piggy)->id, 3);
        QCOMPARE(database.get<TournamentTicketManager>().searchTicketsWithId(4)->price(), 30);
        QVERIFY(!database.get<TournamentTicketManager>().searchTicketsWithId(5));
        QCOMPARE(database.get<ChestsManager>().getChest("goldChest")->gem3.count, 60);
        QVERIFY(!database.get<ChestsManager>().getChest("gem"));
    }

    void thePriceBeforeADiscount()
    {
        for (const auto& [price, discount, before] :
            { std::array { 900, 20, 1100 }, { 900, 0, 900 }, { 900, 100, 900 }, { 693000, 30, 990000 } })
            QCOMPARE(Shop::undiscountedPrice(price, discount), before);
    }

    void withoutAStoreThePurchaseFails()
    {
        Stage stage;
        stage.game.the<Shop>().buyWithMoney(shopItemClass {});
        stage.pass(1);
        const auto* result = stage.game.the<DialogManager>().opened<PurchaseResultDialog>();
        QVERIFY(result && !result->success);
    }

    void aReceiptThatIsRefusedLaterIsTold()
    {
        OnlineStage stage;
        stage.signIn();
        stage.game.the<Shop>();
        stage.game.the<Preferences>().set(
            "test_store_receipts_" + QString::number(stage.game.the<UserData>().userID()), QString("piggy:1:paid"));
        stage.game.the<HomeData>().request();
        const PurchaseResultDialog* result = nullptr;
        QVERIFY(stage.passUntil([&] { return (result = stage.game.the<DialogManager>().opened<PurchaseResultDialog>()); }));
        QVERIFY(!result->success);
    }

    void aPaymentThatWaitsIsNotBookedForTheNextPlayer()
    {
        OnlineStage stage;
        stage.signIn();
        auto& dialogs = stage.game.the<DialogManager>();
        stage.server->situations.refused = { "BookPurchase=server_error" };
        stage.game.the<AppStore>().purchase({ "gem", 1, {} });
        dialogs.opened<DialogMessage>()->press(1);
        QVERIFY(stage.passUntil([&] {
            const auto* box = dialogs.opened<DialogMessage>();
            return box && box->message == "payment_waits";
        }));
        stage.pass(1);

        stage.server->situations.refused.clear();
        stage.server->situations.latency = 900; // it is time for the next try while the other one comes in
        const auto next = stage.server->store().createAccount("elsewhere").value();
        stage.game.the<Credentials>().store(ServerObjectMap().put("username", next.userName).put("password", next.password));
        stage.signIn();
        QCOMPARE(stage.game.the<UserData>().userID(), next.id);
        QCOMPARE(stage.server->record(next.id).amount("gem"), 0);
    }

    /** The local server sells no tournament tickets there; another one may. */
    void whatTheReplyDoesNotCreditComesWithTheHoldings()
    {
        OnlineStage stage;
        stage.signIn();
        PlayerRecord player = stage.server->record(stage.game.the<UserData>().userID());
        player.change("gem", 500);
        const int before = player.amount("gem");
        stage.game.the<UserData>().setGem(before);
        stage.server->situations.damage = [](const QString& name, ServerObjectMap message) {
            return name == "BuyFromShop" ? message.put("type", "Tournament_Ticket") : message;
        };
        stage.game.the<Database>().init<ShopCatalogue>(
            message("{'shop': [{'id': 21, 'type': 'Tournament_Ticket'}], 'allShopBundles': []}"));
        stage.game.the<Shop>().buyFromShop(21);
        QVERIFY(stage.passUntil([&] { return player.amount("gem") < before; }));
        QVERIFY(stage.passUntil([&] { return stage.game.the<UserData>().gem() == player.amount("gem"); }, 2000));
    }

    void onlyTokensOfRunningEventsArePromised()
    {
        const RewardData gems = *RewardData::newFromJson(R"({"gem": 5, "exp": 1})");
        const RewardData race { RewardType::raceToken, 1 }, board { RewardType::snakeAndLadderToken, 1 };
        RewardEventVisibility visibility;
        visibility.isSnakeAndLadderActive = [] { return true; };
        QCOMPARE(
            visibility.whereEventActive({ gems, race, board }), (std::vector { RewardData { RewardType::gem, 5 }, board }));
    }
};

QTEST_MAIN(PurchasesTest)
#include "purchases_test.moc"
