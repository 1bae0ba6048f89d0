#include "data/resource_holdings.h"
#include "data/reward_event_visibility.h"
#include "data/user_data.h"
#include "engine/preferences.h"
#include "levelup/level_up_controller.h"
#include "link/home_data.h"
#include "menu/arrival_steps.h"
#include "race/current_race.h"
#include "race/install_race.h"
#include "race/race_event_dialog.h"
#include "race/race_event_join_dialog.h"
#include "race/race_event_menu_icon.h"
#include "race/race_event_request_handler.h"
#include "server/core/events.h"
#include "support/online_stage.h"

#include <QSignalSpy>
#include <QTest>

using enum RaceEventState;

/** A player on the menu, while a race is on offer. */
struct Airfield : OnlineStage {
    explicit Airfield(int exp = 5000)
    {
        installRace(game);
        signIn();
        game.the<ArrivalSteps>().begin();
        player().change("exp", exp);
        icon = &game.add(std::make_unique<RaceEventMenuIcon>());
        skipHours(0.3);
        fetch();
    }

    PlayerRecord player() { return server->record(game.the<UserData>().userID()); }
    const RaceEventData& race() { return game.the<CurrentRace>().data(); }
    RaceEventRequestHandler& requests() { return game.the<RaceEventRequestHandler>(); }

    template <class T> T answer(const Outcome<T>& outcome)
    {
        passUntil([&] { return !outcome.open(); });
        return outcome.value().value();
    }
    void fetch() { answer(game.the<HomeData>().request()); }
    void join() { game.the<CurrentRace>().set(*answer(requests().joinRace())); }
    void earn(int tokens)
    {
        player().grant({ "raceToken", tokens });
        fetch();
    }
    RaceEventDialog& openScreen()
    {
        auto* screen = game.the<DialogManager>().spawn<RaceEventDialog>();
        passUntil([&] { return !screen->property("loading").toBool(); }, 60000);
        return *screen;
    }

    RaceEventMenuIcon* icon;
};

class RaceTest : public QObject {
    Q_OBJECT

private slots:
    void theIconSaysWhatCanBeDone()
    {
        Airfield field;
        const RaceEventData offer = field.race();
        const struct {
            RaceEventState state;
            bool prize, ended;
            const char* says; // a "!" for the badge
        } cases[] {
            { None, true, false, "" },
            { InProgressButNotJoined, false, false, "RaceEventJoin!" },
            { InProgressButNotJoined, true, false, "get_reward!" },
            { InProgressAndJoined, false, false, "time" },
            { InProgressAndJoined, false, true, "finish_game" },
            { InProgressAndJoined, true, false, "get_reward!" },
            { ShouldSeePreviousEvent, false, true, "view" },
        };
        for (const auto& [state, prize, ended, says] : cases) {
            RaceEventData race = offer;
            race.state = state;
            race.yourIndex = 7; // of no racer
            if (prize) race.unclaimedReward = ServerObjectMap().put("gem", 5);
            if (ended) race.endDate = race.startDate + 1;
            field.game.the<CurrentRace>().set(race);
            const RaceEventMenuIcon& icon = *field.icon;
            QCOMPARE((icon.countsTo.isValid() ? "time" : icon.label) + (icon.callout ? "!" : ""), says);
        }
    }

    void iconAndTokensWaitForTheLevel()
    {
        Airfield field(0);
        const auto promisesTokens = field.game.the<RewardEventVisibility>().isRaceEventActive;
        QVERIFY(!field.icon->shown && !promisesTokens());
        QCOMPARE(field.answer(field.requests().joinRace())->state, InProgressButNotJoined);

        field.game.the<UserResourceManager>().exp->tryAddAmount(5000);
        emit field.game.the<LevelUpController>().leveledUp();
        QVERIFY(field.icon->shown && promisesTokens());
        field.game.clock().sleep(3 * 3600);
        QVERIFY(!promisesTokens());
    }

    void anOfferThatRunsOutCloses()
    {
        Airfield field;
        auto& dialogs = field.game.the<DialogManager>();
        field.icon->onButtonClicked();
        QVERIFY(dialogs.opened<RaceEventJoinDialog>());
        field.skipHours(3);
        QVERIFY(!dialogs.opened<RaceEventJoinDialog>());
        QVERIFY(field.passUntil([&] { return !field.icon->shown; }));
    }

    void eachTokenFliesOnce()
    {
        Airfield field;
        auto& preferences = field.game.the<Preferences>();
        QSignalSpy flights(field.icon, &RaceEventMenuIcon::tokensFly);
        preferences.set("airplane4", 80); // of the race before
        preferences.set("RaceEventScore", 80);
        field.join();
        QCOMPARE(preferences.get<int>("airplane4"), -1);

        RaceEventDialog& screen = field.openScreen();
        field.earn(7);
        field.fetch();
        field.pass(2);
        QVERIFY(flights.isEmpty());
        screen.close();
        field.pass(2);
        field.earn(33);
        field.pass(2);
        QCOMPARE(flights, (QList<QVariantList> { { 7 }, { 10 } }));
        QCOMPARE(preferences.get<int>("RaceEventScore"), 40);
    }

    void airplanesFlyOnFromWhereTheyWereSeen_data()
    {
        QTest::addColumn<bool>("othersFlyOn");
        QTest::newRow("the race ends with the arrival") << false;
        QTest::newRow("the others fly on") << true;
    }
    void airplanesFlyOnFromWhereTheyWereSeen()
    {
        QFETCH(bool, othersFlyOn);
        Airfield field;
        field.join();
        field.earn(12);
        RaceEventDialog& screen = field.openScreen();
        field.earn(8);
        QCOMPARE(screen.airplanes()->count(), 5);
        const QVariantMap own = screen.airplanes()->at(field.race().yourIndex).toMap();
        QCOMPARE(own["from"], 12);
        QCOMPARE(own["score"], 20);

        const qint64 end = field.race().endDate;
        field.earn(80);
        QCOMPARE(screen.property("canClaim"), false);
        field.pass(2);
        QCOMPARE(screen.property("canClaim"), true);
        screen.close();
        field.pass(1);

        RaceEventDialog& again = field.openScreen();
        RaceEventData race = field.race();
        if (othersFlyOn) std::tie(race.state, race.endDate) = std::pair(InProgressAndJoined, end);
        field.game.the<CurrentRace>().set(race);
        field.pass(2);
        QCOMPARE(again.property("canClaim"), false);
        field.game.the<DialogManager>().back();
        QVERIFY(again.isOpen());
        again.dismiss();
        QVERIFY(field.passUntil([&] { return field.race().state == None; }));
        QCOMPARE(field.player().amount("goldChest"), 1);
    }

    void aReplyThatIsNoRaceLeavesTheLastOneOnScreen()
    {
        Airfield field;
        field.join();
        field.server->situations.refused = { "GetRace" };
        QCOMPARE(field.openScreen().airplanes()->count(), 5);
    }

    void theServerCanBeToldToHaveNoRace()
    {
        Airfield field;
        field.server->options.set("race", "never");
        field.fetch();
        QCOMPARE(field.race().state, None);
    }

    void matchesBringTokensToRacersAndALateArrivalALesserPrize()
    {
        Airfield field;
        const auto tokensFor = [&](const char* result, ServerRewards promised = {}) {
            const GameFinished game { field.player().id(), GameKind::Duel, result, 0, -1, 0, true, -1, promised };
            return rewardObject(field.server->tell(game).rewards).get<qint32>("raceToken");
        };
        QCOMPARE(tokensFor("win"), 0);
        QCOMPARE(tokensFor("win", { { "raceToken", 40 } }), 40); // promised, also before joining
        field.earn(40);
        field.join();
        QCOMPARE(field.race().yourScore(), 40);
        QVERIFY(field.answer(field.requests().joinRace())->joinReward.isEmpty());
        QVERIFY(field.answer(field.requests().claimReward())->reward.isEmpty());
        QCOMPARE(tokensFor("win", { { "raceToken", 40 } }), 40);
        QCOMPARE(tokensFor("win"), 25);
        QCOMPARE(tokensFor("lose"), 10);

        field.skipHours(1); // one rival is through by then
        field.earn(100);
        QCOMPARE(field.race().players[2].rank, 2);
        field.pass(2);
        QVERIFY(!field.game.the<RewardEventVisibility>().isRaceEventActive());
        QCOMPARE(tokensFor("win", { { "raceToken", 40 } }), 0);
        field.skipHours(11.5); // the prize waits, also into the next race
        const auto claim = field.answer(field.requests().claimReward());
        QCOMPARE(claim->reward.get<qint32>("gem"), 60);
        QCOMPARE(claim->newRaceData.state, InProgressButNotJoined);
        QVERIFY(field.answer(field.requests().claimReward())->reward.isEmpty());
    }
};

QTEST_MAIN(RaceTest)
#include "race_test.moc"
