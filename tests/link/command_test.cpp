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
        server->add(Handler("Parcel").always([this](Player& player, const ServerObjectMap&) {
            const auto next = ServerObjectMap().put("error", "none").put("number", ++sold);
            if (kept) player.send("Parcel", *std::exchange(kept, {}));
            return reply.value_or(next);
        }));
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
    int gems() { return game.the<UserData>().gem(); }
    bool blocked() { return game.the<InputBlocker>().blocked(); }

    int sold = 0;
    std::optional<ServerObjectMap> reply; ///< in place of the usual one
    std::optional<ServerObjectMap> kept; ///< a late reply, which goes out before the next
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
        counter.server->situations.lost = { "Parcel" };
        const auto bought = counter.buy();
        auto* player = counter.server->player(counter.game.the<UserData>().userID());
        QVERIFY(counter.passUntil([&] {
            player->send("News", {});
            return !bought.open();
        }));
    }

    void aLateReplyIsNobodys()
    {
        Counter counter;
        counter.server->situations.lost = { "Parcel", "Pong", "HomeData" };
        QVERIFY(counter.endOf(counter.buy()).lost());
        QVERIFY(!counter.blocked());
        QCOMPARE(counter.game.the<DialogManager>().opened<DialogMessage>()->message, "no_answer");

        counter.settle();
        counter.server->situations.lost = {};
        counter.kept = ServerObjectMap().put("error", "none").put("number", 1);
        QCOMPARE(counter.endOf(counter.buy())->number, 2);
    }

    void aReplyThatNeverComesTakesNoOthersPlace()
    {
        for (const char* silent : { "Pong", "HomeData" }) { // either answer tells that no older one will come
            Counter counter;
            counter.server->situations.lost = { "Parcel", silent };
            QVERIFY(counter.endOf(counter.buy()).lost());
            counter.settle();
            counter.server->situations.lost = { silent };
            QCOMPARE(counter.endOf(counter.buy())->number, 2);
        }
    }

    void aLostPongHoldsUpOneReplyAtMost()
    {
        Counter counter;
        counter.server->situations.lost = { "Parcel", "Pong", "HomeData" };
        QVERIFY(counter.endOf(counter.buy()).lost());
        counter.settle();
        counter.server->situations.lost = {};
        counter.endOf(counter.buy()); // its reply may be taken for the first one's, which may still come
        QCOMPARE(counter.endOf(counter.buy())->number, 3);
    }

    void aSlowServersRepliesGoToNobodyElse()
    {
        Counter counter;
        counter.server->situations.lost = { "HomeData" };
        const auto send = [&](Player& player, const QString& name, const ServerObjectMap& reply = {}) {
            counter.server->time().after(std::chrono::seconds(20), [=, &player] { player.send(name, reply); });
            return std::nullopt;
        };
        counter.server->add(Handler("Ping").always([&](Player& player, const auto&) { return send(player, "Pong"); }));
        counter.server->add(Handler("Parcel").always(
            [&](Player& player, const auto&) { return send(player, "Parcel", accept().put("number", ++counter.sold)); }));
        for (int i = 0; i < 4; ++i) {
            const auto another = ask(counter.game, buyParcel, ServerObjectMap().put("address", i));
            const Clock& clock = counter.game.clock();
            counter.passUntil([&, later = clock.time() + 5] { return clock.time() > later; });
            QVERIFY(counter.endOf(counter.buy()).lost());
            QVERIFY(another.value()->lost());
        }
    }

    void aDeadLinesSilenceIsntCounted()
    {
        Counter counter;
        counter.server->add(Handler("Parcel").always([&](Player& player, const auto&) {
            counter.server->time().after(
                std::chrono::seconds(3), [&] { player.send("Parcel", accept().put("number", ++counter.sold)); });
            return std::nullopt;
        }));
        counter.settle();
        counter.server->situations.silent = true;
        const auto bought = counter.buy();
        QVERIFY(counter.passUntil([&] { return !counter.game.the<RealtimeServerManager>().isConnected(); }));
        counter.server->situations.silent = false;
        QCOMPARE(counter.endOf(bought)->number, 1);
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
