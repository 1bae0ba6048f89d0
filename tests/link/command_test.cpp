#include "data/resource_holdings.h"
#include "data/user_data.h"
#include "engine/input_blocker.h"
#include "kit/dialog_message.h"
#include "kit/loading.h"
#include "link/home_data.h"
#include "link/service.h"
#include "support/online_stage.h"

#include <QTest>

struct Parcel {
    int number = 0;

    template <class Fields> void fields(Fields& field) { field(required("number"), number); }
};

static const Command<Parcel> buyParcel {
    { .handler = "Parcel", .expected = { "sold_out" }, .wait = Wait::Indicator, .pays = true }
};

/** A player at a counter that sells numbered parcels, and takes no gems for them. */
struct Counter : OnlineStage {
    Counter()
    {
        server->add(Handler("Parcel").always(
            [this](Player&, const ServerObjectMap&) { return reply.value_or(accept().put("number", ++sold)); }));
        game.the<Service>(); // as in the game, where it goes before the link
        signIn();
    }
    Outcome<Answer<Parcel>> buy(int price = 10, int tickets = 0)
    {
        const auto& holdings = game.the<UserResourceManager>();
        return ask(game, buyParcel, {}, Price(holdings.gem, price).add(holdings.ticket, tickets));
    }
    Answer<Parcel> endOf(const Outcome<Answer<Parcel>>& outcome)
    {
        if (!passUntil([&] { return !outcome.open(); }, 30000)) qFatal("The request doesn't end");
        return *outcome.value();
    }
    void settle()
    {
        int frames = 0;
        passUntil([&] { return ++frames > 30; });
    }
    /** From now on a parcel takes as many seconds as its order says. */
    void deliverSlowly()
    {
        server->add(Handler("Parcel").always([this](Player& player, const ServerObjectMap& order) {
            const auto number = order.get<qint32>("seconds");
            const auto reply = accept().put("number", number);
            server->time().after(std::chrono::seconds(number),
                [&player, reply, request = player.request()] { player.send("Parcel", reply, request); });
            return std::nullopt;
        }));
    }
    Outcome<Answer<Parcel>> order(int seconds) { return ask(game, buyParcel, ServerObjectMap().put("seconds", seconds)); }
    int gems() { return game.the<UserData>().gem(); }
    bool blocked() { return game.the<InputBlocker>().blocked(); }

    int sold = 0;
    std::optional<ServerObjectMap> reply; ///< in place of the usual one
};

class CommandTest : public QObject {
    Q_OBJECT

private slots:
    void whoCantGoOnWaitsAlsoForWhatAnotherHasAsked()
    {
        Counter counter;
        auto unseen = buyParcel;
        unseen.terms.wait = Wait::None;
        ask(counter.game, unseen);
        QVERIFY(!counter.blocked());
        const auto bought = ask(counter.game, buyParcel);
        QVERIFY(counter.blocked() && counter.game.the<Loading>().isWaiting());
        counter.endOf(bought);
        QVERIFY(!counter.blocked() && !counter.game.the<Loading>().isWaiting());
    }

    void endsOnce_data()
    {
        using How = RequestEnd::How;
        QTest::addColumn<QString>("error");
        QTest::addColumn<bool>("whole");
        QTest::addColumn<How>("how");
        QTest::addColumn<bool>("restarts");
        QTest::newRow("accepted") << "none" << true << How::Accepted << false;
        QTest::newRow("refused as expected") << "sold_out" << true << How::Refused << false;
        QTest::newRow("refused otherwise") << "on_fire" << true << How::Refused << true;
        QTest::newRow("unreadable") << "none" << false << How::Lost << false;
    }
    void endsOnce()
    {
        QFETCH(QString, error);
        QFETCH(bool, whole);
        QFETCH(RequestEnd::How, how);
        QFETCH(bool, restarts);
        Counter counter;
        counter.reply = ServerObjectMap().put("error", error);
        if (whole) counter.reply->put("number", 1);
        const int before = counter.gems();
        const auto request = counter.buy();
        QCOMPARE(counter.gems(), before - 10);
        QVERIFY(counter.blocked());

        const auto answer = counter.endOf(request);
        QVERIFY(answer.how == how);
        QCOMPARE(answer.restarts, restarts);
        QCOMPARE(counter.gems(), answer ? before - 10 : before);
        if (!restarts) QVERIFY(!counter.blocked());
    }

    void whatItsBookingCantReadIsLost()
    {
        static const Command<> countParcels { { .handler = "Parcel" },
            [](Game&, const ServerObjectMap& reply, const ServerObjectMap&) { reply.get<qint32>("count"); } };
        Counter counter;
        counter.reply = ServerObjectMap().put("error", "none").put("count", "many");
        const auto count = ask(counter.game, countParcels);
        QVERIFY(counter.passUntil([&] { return !count.open(); }));
        QVERIFY(count.value()->lost());
    }

    void whatIsTooDearIsNotSent()
    {
        Counter counter;
        const int before = counter.gems();
        QCOMPARE(counter.endOf(counter.buy(before + 1)).error, RequestEnd::tooDear);
        QCOMPARE(counter.endOf(counter.buy(10, 999)).error, RequestEnd::tooDear);
        QCOMPARE(counter.gems(), before);
        QCOMPARE(counter.endOf(counter.buy())->number, 1);
    }

    void aSecondTapWhileTheLinkIsDownPaysNothing()
    {
        Counter counter;
        const int before = counter.gems();
        counter.server.reset();
        const auto first = counter.buy();
        QVERIFY(counter.passUntil([&] { return !counter.game.the<RealtimeServerManager>().isConnected(); }));
        counter.pass(Service::patience + 1);
        QVERIFY(first.open() && counter.blocked());

        const auto second = counter.buy();
        QVERIFY(!second.open() && !second.value());
        QCOMPARE(counter.gems(), before - 10);
    }

    void holdingsThatDontTellOfThePriceLeaveItPaidOnce()
    {
        Counter counter;
        counter.server->situations.damage = [](const QString& name, ServerObjectMap message) {
            return name == "HomeData" ? message.put("user_resources", ServerObjectArray()) : message;
        };
        const int before = counter.gems();
        counter.game.the<HomeData>().request();
        QCOMPARE(counter.endOf(counter.buy())->number, 1);
        QCOMPARE(counter.gems(), before - 10);
    }

    void noPushIsTakenForTheReply()
    {
        Counter counter;
        counter.server->add(Handler("Parcel").always([](Player&, const ServerObjectMap&) { return std::nullopt; }));
        const auto bought = counter.buy();
        auto* player = counter.server->player(counter.game.the<UserData>().userID());
        QVERIFY(counter.passUntil([&] {
            player->send("Parcel", accept().put("number", 1));
            return !bought.open();
        }));
        QVERIFY(bought.value()->lost());
    }

    void aLostReplyIsTold()
    {
        Counter counter;
        counter.server->situations.lost = { "Parcel" };
        QVERIFY(counter.endOf(counter.buy()).lost());
        QVERIFY(!counter.blocked());
        QCOMPARE(counter.game.the<DialogManager>().opened<DialogMessage>()->message, "no_answer_to_payment");
    }

    void eachReplyGoesToItsOwnRequest()
    {
        Counter counter;
        counter.deliverSlowly();
        int pushes = 0;
        counter.game.the<Service>().on(this, "Parcel", [&](const ServerObjectMap&) { ++pushes; });
        const auto late = counter.order(25), slow = counter.order(12), quick = counter.order(1);
        QCOMPARE(counter.endOf(quick)->number, 1);
        QCOMPARE(counter.endOf(slow)->number, 12);
        QVERIFY(counter.endOf(late).lost());
        QCOMPARE(counter.endOf(counter.order(10))->number, 10); // the late one came meanwhile
        QCOMPARE(pushes, 0);
    }

    void aLateReplyIsNobodyElsesThoughItHasNoNumber()
    {
        Counter counter;
        counter.deliverSlowly();
        counter.server->situations.unnumbered = true;
        counter.server->situations.lost = { "HomeData" }; // or they would come before it
        QVERIFY(counter.endOf(counter.order(25)).lost());
        QCOMPARE(counter.endOf(counter.order(10))->number, 10);
    }

    void aDeadLinesSilenceIsntCounted_data()
    {
        QTest::addColumn<double>("sleep");
        QTest::newRow("awake") << 0.0;
        QTest::newRow("the device sleeps soon after the tap") << 600.0;
    }
    void aDeadLinesSilenceIsntCounted()
    {
        QFETCH(double, sleep);
        Counter counter;
        counter.deliverSlowly();
        counter.settle();
        counter.server->situations.silent = true;
        const auto bought = counter.order(14);
        const Clock& clock = counter.game.clock();
        counter.passUntil([&, later = clock.time() + 10] { return clock.time() > later; });
        counter.game.clock().sleep(sleep);
        counter.passUntil([&, later = clock.time() + 10] { return clock.time() > later; });
        counter.server->situations.silent = false;
        QCOMPARE(counter.endOf(bought)->number, 14);
    }

    void aLineThatBreaksAgainAndAgainHoldsNobodyUp()
    {
        Counter counter;
        counter.server->situations.lost = { "Parcel" };
        const auto bought = counter.buy();
        const Clock& clock = counter.game.clock();
        for (int breaks = 0; breaks < 10 && bought.open(); ++breaks) {
            counter.passUntil([&, later = clock.time() + 10] { return clock.time() > later; });
            counter.game.the<RealtimeServerManager>().killConnection();
        }
        QVERIFY(!bought.open());
    }

    void theTruthIsFetchedWhenNobodyWasLeftToBook()
    {
        Counter counter;
        const int before = counter.gems();
        counter.buy();
        QCOMPARE(counter.gems(), before - 10);
        QVERIFY(counter.passUntil([&] { return counter.gems() == before; }));
    }

    void aRecoveryOutranksOtherScenes()
    {
        Counter counter;
        auto& loading = counter.game.the<Loading>();
        loading.addScene("Menu", "Menu/MenuScene");
        counter.game.the<Service>().reload();
        counter.pass(0.2);
        loading.loadScene("Menu");
        counter.pass(2);
        QVERIFY(loading.scene().path().endsWith("LoadingScene.qml"));
    }
};

QTEST_GUILESS_MAIN(CommandTest)
#include "command_test.moc"
