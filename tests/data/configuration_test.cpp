/*
 * Checks how server replies turn into game data, and how the rules built on that data behave at
 * their limits. Tests of stored data take the Database of a fresh Stage, fill it through
 * init<Subject>() and read the result back with get<Subject>(). The others fill plain values such
 * as Levels, PrizeRoad or Round by hand and ask them directly, or set the server clock and see
 * what is derived from it. Broken replies go through staysWhole(), which expects a refusal that
 * leaves the earlier data as it was.
 */
#include "data/avatar_manager.h"
#include "data/database.h"
#include "data/dice_collection.h"
#include "data/dice_world_season.h"
#include "data/feature_settings.h"
#include "data/game_data.h"
#include "data/levels.h"
#include "data/network_time.h"
#include "data/prize_road.h"
#include "data/server_clock.h"
#include "data/tournament_kinds.h"
#include "data/user_game_data.h"
#include "rules/normal_game.h"
#include "rules/round.h"
#include "support/message.h"
#include "support/stage.h"

#include <QTest>

// BOARD stands for the same three board fields wherever it occurs. Some entries are odd on
// purpose: the prize road starts with level 2, one dice machine has a text for its id, and 'Tail'
// and 'Chess' are not known to the game. Tests below count on each of these.
static const QString login = QString(R"({
    'levels': [{'exp': 100, 'reward': 1}, {'exp': 200, 'reward': 2}],
    'tournaments': [{'id': 0, 'game_data_id': 7}, {'id': 1, 'game_data_id': 8}],
    'prizeRoad': [{'level': 2, 'score': 90, 'checkpoint': 1, BOARD}, {'level': 1, 'score': 80, 'checkpoint': 2, BOARD}],
    'diceWorldId': 3, 'diceWorldName': 'ocean', 'diceWorldLevels': [{'level': 1, BOARD}], 'diceWorldStages': [],
    'diceMachines': [{'id': 1, 'price': 5}, {'id': 'two', 'price': 5}],
    'game_data': [{'id': 7, 'game_type': 'Physical', 'identifier': 'ladder'},
                  {'id': 8, 'game_type': 'Chess', 'identifier': 'chess'}],
    'avatars': [{'id': 10, 'type': 'Hair', 'no': 3}, {'id': 11, 'type': 'Tail', 'no': 1}],
    'chatSettings': {'active': 1, 'level_req': 4}
})")
                                 .replace("BOARD", "'rules': '[1, 2, 13]', 'left_section_count': 2, 'bonus_active': 1");

/** Reads the subject from the login, then from a broken one, which must change nothing. */
template <class Subject> static void staysWhole(const char* broken, const char* place, const char* key = nullptr)
{
    Stage stage;
    auto& database = stage.game.the<Database>();
    // With a key the subject is read from the object under it, and the error path then starts
    // inside that object: "level_req", not "chatSettings.level_req".
    const auto init = [&](const ServerObjectMap& reply) {
        return database.init<Subject>(key ? reply.get<ServerObjectMap>(key) : reply);
    };
    QVERIFY(init(message(login)));
    // Both states are compared in their written form, so a field that write() leaves out would not
    // be noticed here.
    const ServerObjectMap before = write(database.get<Subject>());
    const ServerObjectMap reply = message(broken);
    QVERIFY(!init(reply));
    // The error is read from the outermost map, even when a nested one was being read, so the
    // reply has to be kept in a variable.
    QVERIFY2(reply.error().startsWith(place), qPrintable(reply.error()));
    QVERIFY(write(database.get<Subject>()) == before);
}

class ConfigurationTest : public QObject {
    Q_OBJECT

private slots:
    void initTestCase()
    {
        // Berlin goes over to summer time at 01:00 UTC on 29 March 2026, within the hour that
        // theServerClockIsNotTheDevices() sleeps through. tzset() makes the C library take up the
        // changed TZ.
        qputenv("TZ", "Europe/Berlin");
        tzset();
    }

    void experienceMakesLevels_data()
    {
        QTest::addColumn<QList<int>>("spans");
        QTest::addColumn<int>("experience");
        QTest::addColumn<int>("level");
        // A span is the experience needed to leave a level. Here level 2 starts at 100 and level 3
        // at 100 + 200 = 300; 599 is one short of the whole sum, and going past it adds no fourth
        // level.
        const QList<int> table { 100, 200, 300 };
        QTest::newRow("none") << table << 0 << 1;
        QTest::newRow("just below") << table << 99 << 1;
        QTest::newRow("just enough") << table << 100 << 2;
        QTest::newRow("top level") << table << 599 << 3;
        QTest::newRow("beyond all") << table << 10000 << 3;
        // 100 uses up the first span and the second asks for nothing, so the player goes from
        // level 1 straight to 3.
        QTest::newRow("a level without a span is skipped") << QList<int> { 100, 0, 50 } << 100 << 3;
        QTest::newRow("no table yet") << QList<int>() << 500 << 1;
        // The first two spans together exceed an int, so the sums have to be made in 64 bits.
        QTest::newRow("huge spans") << QList<int> { INT_MAX, INT_MAX, 1 } << INT_MAX << 2;
    }
    void experienceMakesLevels()
    {
        QFETCH(QList<int>, spans);
        QFETCH(int, experience);
        Levels levels;
        for (int span : spans)
            levels.levels.push_back({ span, 0 });
        QTEST(levels.getLevel(experience), "level");
        if (spans.isEmpty()) return;
        QCOMPARE(levels.getLevelExpAccumulative(1), 0);
        // Each filled table has three spans, so level 4 stands for the sum of them all. The qint64
        // start value makes std::accumulate add in 64 bits; a plain 0 would overflow with the huge
        // spans.
        QCOMPARE(levels.getLevelExpAccumulative(4), std::accumulate(spans.begin(), spans.end(), qint64(0)));
    }

    void thePrizeRoadKnowsItsCheckpoints()
    {
        PrizeRoad road;
        for (int level = 1; level <= 8; ++level) {
            road.levels.emplace_back().level = level;
            road.levels.back().isCheckPoint = level == 3 || level == 6;
        }
        // A checkpoint counts as its own last and next one, so level 3 gives (3, 3). Before the
        // first checkpoint the last one is 0, and after level 6 the next one is the end of the
        // road, 8, even for level 99.
        const auto around = [&](int level) {
            return std::pair(road.getLastCheckpointPrizeRoad(level), road.getNextCheckpointPrizeRoad(level));
        };
        QCOMPARE(around(0), std::pair(0, 3));
        QCOMPARE(around(3), std::pair(3, 3));
        QCOMPARE(around(4), std::pair(3, 6));
        QCOMPARE(around(7), std::pair(6, 8));
        QCOMPARE(around(99), std::pair(6, 8));
    }

    void whoseTurn_data()
    {
        // Each entry is one turn, and -1 means not played yet. 0 is a real result, so "-1,0" holds
        // one played turn.
        QTest::addColumn<QString>("mine");
        QTest::addColumn<QString>("theirs");
        QTest::addColumn<GameTurn>("asFirst");
        QTest::addColumn<GameTurn>("asSecond");
        using enum GameTurn;
        QTest::newRow("new") << "-1,-1"
                             << "-1,-1" << Mine << PreMatch;
        QTest::newRow("the opponent began") << "-1,-1"
                                            << "-1,0" << Started << Started;
        QTest::newRow("one each") << "5,-1"
                                  << "-1,0" << Mine << Opponent;
        // One turn against two: whoever has played less is to move, and being first or second
        // makes no difference. It does while both have played equally many and turns are left, as
        // in "new" and "one each".
        QTest::newRow("behind") << "5,-1,-1"
                                << "3,-1,0" << Mine << Mine;
        QTest::newRow("ahead") << "5,-1"
                               << "-1,-1" << Opponent << Opponent;
        QTest::newRow("over") << "5,0"
                              << "7,9" << Finished << Finished;
    }
    void whoseTurn()
    {
        QFETCH(QString, mine);
        QFETCH(QString, theirs);
        QTEST(isItMyTurn(*prepareScores(mine), *prepareScores(theirs), true), "asFirst");
        QTEST(isItMyTurn(*prepareScores(mine), *prepareScores(theirs), false), "asSecond");
    }

    void aRoundAllowsWhatIsLeftOfIt()
    {
        // The answers are in the order roll, extra roll, reset, play only, and one of them is true
        // at a time. The third roll opens the extra roll, using that opens the reset, and after
        // the reset only playing remains.
        const auto allowed = [](int rolls, int extraRolls, int resets) {
            const Round round { {}, rolls, extraRolls, resets, 0, 0 };
            return QList<bool> { round.canRoll(), round.canExtraRoll(), round.canReset(), round.mustPlayOnly() };
        };
        QCOMPARE(allowed(2, 0, 0), QList<bool>({ true, false, false, false }));
        QCOMPARE(allowed(3, 0, 0), QList<bool>({ false, true, false, false }));
        QCOMPARE(allowed(3, 1, 0), QList<bool>({ false, false, true, false }));
        QCOMPARE(allowed(3, 1, 1), QList<bool>({ false, false, false, true }));
    }

    void aRoundHasFiveDiceOrNone()
    {
        const auto dice = [](const char* list) {
            const QString counts = "'rollCount': 1, 'extraRollCount': 0, 'resetRoundCount': 0, 'freeExtraRollCount': 0";
            // The list brings its own comma, so an empty one leaves the 'dice' key out altogether.
            // That is accepted and gives five zeros, whereas four dice or a 7 make read() fail.
            const auto round = read<Round>(message(QString("{%1, 'roundIndex': 0%2}").arg(counts, list)));
            return round ? round->diceString() : "refused";
        };
        QCOMPARE(dice(", 'dice': [3, 3, 5, 1, 6]"), "33516");
        QCOMPARE(dice(""), "00000");
        QCOMPARE(dice(", 'dice': [3, 3, 5, 1]"), "refused");
        QCOMPARE(dice(", 'dice': [3, 3, 5, 1, 7]"), "refused");
    }

    void aBrokenReplyChangesNothing()
    {
        staysWhole<Levels>("{}", "levels");
        // The first level is valid, yet it must not be stored either: a list is taken as a whole
        // or not at all.
        staysWhole<Levels>("{'levels': [{'exp': 5}, {'exp': 'six'}]}", "levels[1].exp");
        staysWhole<TournamentKinds>("{'tournaments': [{'id': 0}]}", "tournaments[0].game_data_id");
        // 9999999999 does not fit into a 32-bit int and must be refused, not cut down.
        staysWhole<PrizeRoad>("{'prizeRoad': [{'level': 1, 'score': 9999999999}]}", "prizeRoad[0].score");
        staysWhole<PrizeRoad>("{'prizeRoad': [{'level': 1, 'score': 9, 'rules': '1, 2'}]}", "prizeRoad[0].rules");
        // Only the start of the error is compared, so this pins down the entry but not what is
        // wrong in it.
        staysWhole<PrizeRoad>("{'prizeRoad': [{'level': 1, 'score': 9, 'rules': '[]'}]}", "prizeRoad[0]");
        staysWhole<DiceWorldSeason>("{'diceWorldId': 4}", "diceWorldName");
        staysWhole<GameDataManager>("{'game_data': {}}", "game_data");
        staysWhole<chatSettingsClass>("{'chatSettings': {'active': 1}}", "level_req", "chatSettings");
        staysWhole<chatSettingsClass>("{}", "level_req", "chatSettings");
    }

    void whatTheGameDoesNotKnowIsSkipped()
    {
        Stage stage;
        auto& database = stage.game.the<Database>();
        const ServerObjectMap reply = message(login);
        QVERIFY(database.init<AvatarManager>(reply));
        QVERIFY(database.init<DiceMachines>(reply) && database.init<GameDataManager>(reply));
        // Unlike a broken level, an unknown value does not refuse the reply. The machine with the
        // id 'two' and the 'Tail' part are left out, while the 'Chess' game is kept as a Normal
        // one.
        QCOMPARE(database.get<DiceMachines>().activeDiceMachines.size(), 1);
        QCOMPARE(database.get<AvatarManager>().getAvatarPartId(AvatarPart::Hair, 3), 10);
        QCOMPARE(database.get<AvatarManager>().getAvatar(11), std::nullopt);
        QCOMPARE(database.get<GameDataManager>().get("ladder")->gameType, GameType::Physical);
        QCOMPARE(database.get<GameDataManager>().get(8)->gameType, GameType::Normal);
    }

    void flagsAndOrderOfTheServer()
    {
        Stage stage;
        auto& database = stage.game.the<Database>();
        QVERIFY(database.init<PrizeRoad>(message(login)));
        // Level 1 is second in the login, so a score of 80 shows that the lookup goes by level and
        // not by position.
        const auto first = database.get<PrizeRoad>().getPrizeRoadItem(1);
        QCOMPARE(first->score, 80);
        QVERIFY(!first->isCheckPoint); // only 1 means yes
        QVERIFY(first->gameBoard.bonusActive);
        QCOMPARE(first->gameBoard.rules, std::vector({ 1, 2, 13 }));
        QVERIFY(!database.get<PrizeRoad>().getPrizeRoadItem(3));
    }

    void theServerClockIsNotTheDevices()
    {
        Stage stage;
        auto& clock = stage.game.the<ServerClock>();
        const QDateTime start(QDate(2026, 3, 29), QTime(0, 30), Qt::UTC); // half an hour before summer time
        // The device is a whole day behind the server, so an answer taken from its date would be
        // off by that day.
        stage.game.clock().setDevice(start.addDays(-1));
        clock.setServerClock(start.toMSecsSinceEpoch());
        stage.game.clock().sleep(3600);
        QCOMPARE(clock.getServerClock(), start.addSecs(3600));
        // timeLeft() counts in milliseconds and turns negative once the moment has passed;
        // secondsSince() counts in seconds.
        QCOMPARE(clock.timeLeft(start.toMSecsSinceEpoch()), -3600'000);
        QCOMPARE(clock.secondsSince(start.toMSecsSinceEpoch()), 3600);
        stage.game.clock().setDevice(start); // as a phone corrects its date
        QCOMPARE(clock.getServerClock(), start.addSecs(3600));

        // Adding to or subtracting from these limits would overflow, which is undefined for signed
        // numbers. The clock must still give a valid date and no negative age.
        for (qint64 nonsense : { std::numeric_limits<qint64>::min(), std::numeric_limits<qint64>::max() }) {
            clock.setServerClock(nonsense);
            QVERIFY(stage.game.the<NetworkTime>().now().isValid());
            QVERIFY(clock.secondsSince(nonsense) >= 0);
        }
    }

    void aTicketGrowsBack()
    {
        Stage stage;
        auto& clock = stage.game.the<ServerClock>();
        clock.setServerClock(5000'000);
        const auto timeToNext = [&](const char* userData) {
            const auto data = userTournamentDataClass::newFrom(
                message(userData), TournamentType::PrizeRoad, { .ticketGeneration = 3600 }, clock);
            return data ? data->timeToNextTicket : -1;
        };
        // The server clock stands at 5000 s. Played at 4000 s, the next ticket is due at 4000 +
        // 3600 = 7600 s, which is 2600 s away; played at 1000 s, it was due 400 s ago and the
        // result stays negative.
        QCOMPARE(timeToNext("{'prize_road_ticket': 1, 'prize_road_played': 4000000}"), 2600);
        QCOMPARE(timeToNext("{'prize_road_ticket': 1, 'prize_road_played': 1000000}"), -400);
        // These are the fields of another tournament type, so no data is made for PrizeRoad and
        // the lambda answers -1.
        QCOMPARE(timeToNext("{'dice_world_ticket': 1, 'dice_world_played': 4000000}"), -1);
    }
};

QTEST_GUILESS_MAIN(ConfigurationTest)
#include "configuration_test.moc"
