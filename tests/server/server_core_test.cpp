/*
 * Checks the ground the server's features stand on: requests, stored records, passwords, the clock
 * and its jobs, rewards, and the two ports for the realtime connection and HTTP. Tests either call
 * the server's objects directly or talk to it through real sockets on this machine. Time is moved
 * by the stage, so waits of hours take no real ones. Several tests start the server again on the
 * same stage to see what lasts beyond a run.
 */
#include "data/user_data.h"
#include "link/realtime_client.h"
#include "server/core/events.h"
#include "server/core/levels.h"
#include "server/core/scripted_players.h"
#include "server/core/waiting_rewards.h"
#include "support/message.h"
#include "support/online_stage.h"
#include "wire/wire.h"

#include <QDirIterator>
#include <QSqlQuery>
#include <QTcpSocket>
#include <QTest>
#include <list>

using namespace std::chrono_literals;

static constexpr qint64 hour = 3'600'000;

// The smallest record that can be saved. Its coins are 0 when nothing is stored, which the tests
// use to tell a missing record from a kept one.
struct Jar {
    static constexpr auto key = "jar";
    int coins = 0;

    template <class Fields> void fields(Fields& field) { field("coins", coins); }
};

// Has the fields of the other jar but hides its key, so both can be stored side by side. The flag
// decides what happens when the stored bytes can't be read: this record must not be replaced.
struct PaidJar : Jar {
    static constexpr auto key = "paid jar";
    static constexpr bool isPaidFor = true;
};

/** A server, and an account on it. */
struct Counter : OnlineStage {
    PlayerRecord player() { return server->record(account.id); }

    // The base class is built first, so the server is already there when this account is created.
    Store::Account account = *server->store().createAccount("device");
};

/** The first line of what the server says to a request over HTTP; empty when it breaks off without a word. */
static QByteArray answerTo(Counter& stage, const QByteArray& request)
{
    QTcpSocket socket;
    socket.connectToHost(QHostAddress::LocalHost, stage.server->settings().httpPort);
    socket.write(request);
    // Each step also moves the clock by 3.6 seconds, so a server that drops a silent connection
    // after a while does so here too. The wait ends with a whole line or a closed socket, and a
    // closed one leaves the answer empty.
    stage.passUntil([&] {
        stage.skipHours(0.001);
        return socket.canReadLine() || socket.state() == QTcpSocket::UnconnectedState;
    });
    return socket.readLine().trimmed();
}

class ServerCoreTest : public QObject {
    Q_OBJECT

private slots:
    void aRequestIsKeptWholeOrNotAtAll_data()
    {
        QTest::addColumn<QString>("error");
        QTest::newRow("accepted") << "none";
        QTest::newRow("refused") << "sold out";
        QTest::newRow("a statement fails") << "server_error";
    }

    void aRequestIsKeptWholeOrNotAtAll()
    {
        QFETCH(QString, error);
        Counter stage;
        bool jobRan = false;
        stage.player().grant({ "gem", 10 });
        // The handler charges, pushes, plans a job and saves before it says yes or no. A refusal
        // at the end must undo all four, which shows that nothing is sent or kept before the
        // request is accepted.
        stage.server->handler("PlayerData").on("Try", [&](Player& player, const ServerObjectMap&) {
            PlayerRecord record(player);
            if (!record.charge("gem", 4)) return refuse("poor");
            record.push("News", {});
            player.server().after(1s, [&] { jobRan = true; });
            // The table doesn't exist, so the statement fails, yet the handler goes on and
            // accepts. The failure itself has to turn the answer into server_error.
            if (error == "server_error") player.server().store().run("DELETE FROM nowhere");
            record.save(Jar { 4 });
            return error == "sold out" ? refuse(error) : accept();
        });

        RealtimeClient client(stage.game.clock(), { "127.0.0.1", stage.server->settings().socketPort, {} });
        QHash<QString, ServerObjectMap> heard;
        connect(&client, &RealtimeClient::extensionResponse,
            [&](const QString& cmd, const ServerObjectMap& params) { heard[cmd] = params; });
        client.login(stage.account.userName, stage.account.password, "GameZone");
        client.send("PlayerData", message("{'CMD': 'Try'}"));
        QVERIFY(stage.passUntil([&] {
            client.process();
            return heard.contains("Try");
        }));
        // The answer comes before the planned job is due. Without more time a missing job or push
        // would prove nothing.
        stage.pass(2);

        const bool kept = error == "none";
        QCOMPARE(heard["Try"].get<QString>("error"), error);
        // Of 10 gems 4 are charged, so 6 are left only when the request is kept.
        QCOMPARE(stage.player().amount("gem"), kept ? 6 : 10);
        QCOMPARE(stage.player().load<Jar>().coins, kept ? 4 : 0);
        QCOMPARE(heard.contains("News"), kept);
        QCOMPARE(jobRan, kept);
    }

    void whatCantBeReadIsNeverLost_data()
    {
        // The first bytes are no record at all; the second are well formed but hold a text where a
        // number belongs.
        QTest::addColumn<QByteArray>("bytes");
        QTest::newRow("no record") << QByteArray("?");
        QTest::newRow("another record") << Wire::encode(message("{'coins': 'many'}"));
    }

    void whatCantBeReadIsNeverLost()
    {
        QFETCH(QByteArray, bytes);
        Counter stage;
        stage.player().save(Jar { 4 });
        stage.player().save(PaidJar { 4 });
        stage.server->store().run("UPDATE records SET record = ?", { bytes }); // also those that a start needs
        stage.startServer();

        Store& store = stage.server->store();
        // Adds a coin to what can be loaded. The function always returns true, so a false from
        // transact() comes from the store refusing the record, not from the test.
        const auto fill = [&]<class T>(T jar) {
            return store.transact([&] {
                jar.coins = stage.player().load<T>().coins + 1;
                stage.player().save(jar);
                return true;
            });
        };
        // Unreadable jars are left out of the list of all. The plain one then starts again from 0
        // and gets its coin, while the paid one fails the whole transaction.
        QVERIFY(PlayerRecord::ofAll<Jar>(*stage.server).empty());
        QVERIFY(fill(Jar()) && !fill(PaidJar()));
        QCOMPARE(stage.player().load<Jar>().coins, 1);
        // The old bytes stay in both cases: those of the plain jar under a new name, beside the
        // jar that replaced them, and those of the paid one where they were.
        for (const char* name : { "unreadable jar/", "paid jar/" }) {
            QSqlQuery kept
                = store.run("SELECT record FROM records WHERE name = ? AND account = ?", { name, stage.account.id });
            QVERIFY(kept.next());
            QCOMPARE(kept.value(0).toByteArray(), bytes);
        }
    }

    void aFormerPasswordHoldsUntilTheDeviceUsesTheNewOne()
    {
        Counter stage;
        Store& store = stage.server->store();
        const Store::Account moved = store.moveAccount(stage.account.id, "a tablet");
        const Store::Account again = store.moveAccount(stage.account.id, "a tablet");
        // The order matters, as a login changes what holds. The first tablet password still works
        // after the second was handed out, but ends once the second has been used.
        for (const auto& [password, holds] : { std::pair(moved.password, true), { again.password, true },
                 { moved.password, false }, { stage.account.password, true } }) // and the phone keeps its own
            QCOMPARE(store.login(moved.userName, password).has_value(), holds);
    }

    void aPasswordFromAnOlderFileHolds()
    {
        const Counter stage;
        // The server's database is found as the only open connection; the check makes sure that
        // the next line takes the right one.
        const QStringList files = QSqlDatabase::connectionNames();
        QCOMPARE(files.size(), 1);
        QSqlQuery older(QSqlDatabase::database(files[0]));
        // The hash is written out and not computed here, so a change in how passwords are hashed
        // fails this test and can't simply agree with itself.
        QVERIFY(older.exec("UPDATE passwords SET salt = 'salt', password = "
                           "x'aa08706d1083285a4fc2db0905df3182178a3bd5d941e5b891562ee460e4a8b9'"));
        QCOMPARE(stage.server->store().login(stage.account.userName, "an old one"), stage.account.id);
        QVERIFY(!stage.server->store().login(stage.account.userName, "another"));
    }

    /** The game would follow if a handler went over to the other form, but no other server would. */
    void someHandlersAnswerUnderTheirOwnNames()
    {
        const QHash<QString, QString> handlers { { "BattlePass", "GetBattlePass" },
            { "ClanTournament", "ClanTour_GetLeaderboard" }, { "DeckGridGameHandler", "RollDice" },
            { "Journey", "ClaimTiers" }, { "Race", "GetRace" }, { "RealtimeGame", "Roll" },
            { "SnakeAndLadder", "GetLeaderboard" }, { "TournamentsRequestHandler", "TOUR_GetData" },
            { "User", "GetUserGames" }, { "VelmoraCoin", "GetUserCoin" }, { "VelmoraId", "GetAddresses" },
            { "VelmoraPlatform", "GetAccessToken" }, { "WinProgression", "GetWinProgression" } };
        Counter stage;
        stage.server->situations.refused = handlers.keys(); // a no has the same form
        RealtimeClient client(stage.game.clock(), { "127.0.0.1", stage.server->settings().socketPort, {} });
        QHash<QString, QString> heard;
        connect(&client, &RealtimeClient::extensionResponse,
            [&](const QString& cmd, const ServerObjectMap& params) { heard[cmd] = params.get<QString>("CMD"); });
        client.login(stage.account.userName, stage.account.password, "GameZone");
        for (const auto& [handler, command] : handlers.asKeyValueRange())
            client.send(handler, ServerObjectMap().put("CMD", command));
        // An answer under a wrong name also counts towards the end of the wait. The comparison
        // below then shows which names differ.
        stage.passUntil([&] {
            client.process();
            return heard.size() >= handlers.size();
        });
        QCOMPARE(heard, handlers);
    }

    void jobsKeepTheirMomentsWhenTheClockJumps()
    {
        Counter stage;
        const qint64 begin = stage.server->now();
        QList<qint64> hours;
        const auto note = [&] { hours << (stage.server->now() - begin) / hour; };
        // The job plans itself again from within, 10 hours after the moment it sees. It must see
        // its own due time, 10, 20 and 30, although the clock jumps by 35 hours at once; otherwise
        // each note would say 35.
        const std::function<void()> recurring = [&] {
            note();
            stage.server->after(10h, recurring);
        };
        stage.server->after(10h, recurring);
        stage.server->after(15h, note);
        stage.skipHours(35);
        QCOMPARE(hours, QList<qint64>({ 10, 15, 20, 30 }));

        // The time moved on must outlast a new start: 35 + 5 = 40.
        stage.server->moveOn(5h);
        stage.startServer();
        QCOMPARE((stage.server->now() - begin) / hour, 40);
    }

    void everyKindOfRewardIsBooked()
    {
        Counter stage;
        PlayerRecord player = stage.player();
        ServerRewards heard;
        stage.server->on<RewardGranted>([&](RewardGranted& granted) { heard.push_back(granted.reward); });
        const ServerObjectMap older
            = message("{'list': [{'type': 'chest2', 'amount': 3}, {'type': 'DiceCover', 'amount': 12},"
                      "{'type': 'Complete', 'amount': 2}, {'type': 'golden_ticket', 'amount': 3600},"
                      "{'type': 'snakeAndLadderToken', 'amount': 5}, {'type': 'BattlePassCurrency', 'amount': 7}]}");
        const auto rewards = readEach<ServerReward>(older, "list");
        // The names and forms of older rewards have to be written back just as they were read.
        QCOMPARE(write(rewards), older.get<ServerObjectArray>("list"));

        const qint64 begin = stage.server->now();
        player.grantAll(rewards);
        // Compared before the second grant, which would add the same rewards to the list again.
        QCOMPARE(heard, rewards);
        stage.skipHours(0.5);
        player.grantAll(rewards);
        // Rewards are booked under other names than they arrive with. A chest2 of 3 granted twice
        // makes 6 gold chests, but the amount of a DiceCover says which one it is, so cover 12 is
        // there twice.
        QCOMPARE(player.amount("goldChest"), 6);
        QCOMPARE(player.collection("diceCover")[12], 2);
        QVERIFY(player.has("avatar", 47));
        // The 3600 are seconds. The second grant comes while the first hour still runs and is
        // added to its end, not to the present.
        QCOMPARE(player.expiry("goldenTicket"), begin + 2 * hour);
        QCOMPARE(player.amount("snakeAndLadderToken"), 10);
        QVERIFY(!player.charge("goldChest", 7) && !player.charge("goldChest", -1));

        // It is now 48.1 hours after the first grant but only 47.6 after the second. The ten
        // tokens are gone, so the two granted next are all there is.
        stage.skipHours(47.6); // the second grant has not moved the window
        QVERIFY(!player.charge("snakeAndLadderToken", 1));
        player.grant({ "snakeAndLadderToken", 2 });
        QCOMPARE(player.amount("snakeAndLadderToken"), 2);
    }

    void aWaitingRewardIsCollectedOnce()
    {
        Counter stage;
        WaitingRewards(stage.player()).add("General", "thanks", { { "gem", 5 }, { "ticket", 1 }, { "gem", 2 } });
        // The reward has to be found by the server started anew, so the list is read again from
        // there.
        stage.startServer();
        WaitingRewards waiting(stage.player());
        const int id = waiting.all().at(0).id;
        QVERIFY(waiting.collect(id) && !waiting.collect(id));
        // Both entries of gems are paid, 5 + 2, and the second try adds nothing.
        QCOMPARE(stage.player().amount("gem"), 7);
    }

    void beginnersMeetBeginners()
    {
        const auto care = [](int exp, int place) { return ScriptedPlayer::find(ScriptedPlayer::nearest(exp)[place])->care; };
        // Every place among the nearest players is checked, not just the first, for a newcomer and
        // for level 30.
        for (int place = 0; place < ScriptedPlayer::peers; ++place)
            QVERIFY(care(0, place) < 0.5 && care(expFor(30), place) > 0.5);
    }

    void onlyItsOwnerReadsTheFile()
    {
        const QFile::Permissions others = QFile::ReadGroup | QFile::ReadOther;
        Counter stage;
        const QString file = stage.folder.filePath("server.sqlite");
        // The file is opened to others on purpose, and the next start has to take that back.
        QVERIFY(QFile::setPermissions(file, QFile::permissions(file) | others)); // an older server's
        stage.startServer();
        // Writing something lets the files appear that SQLite may keep beside the database; the
        // pattern below covers them too.
        stage.server->store().createAccount("another");
        for (QDirIterator files(stage.folder.path(), { "server.sqlite*" }); files.hasNext();)
            QVERIFY2(!(QFile::permissions(files.next()) & others), qPrintable(files.fileName()));
    }

    void onlyThisMachineIsServed_data()
    {
        QTest::addColumn<QByteArray>("host");
        QTest::addColumn<QByteArray>("status");
        for (const char* host : { "", "Host: localhost\r\n", "Host: 127.0.0.1:17401\r\n", "Host: [::1]:17401\r\n" })
            QTest::newRow(host) << QByteArray(host) << QByteArray("200 OK");
        // The second name only begins like the local address, so the whole host must be compared
        // and not its start.
        for (const char* host : { "Host: page.example:17401\r\n", "Host: 127.0.0.1.example\r\n", "Host: ?\r\n" })
            QTest::newRow(host) << QByteArray(host) << QByteArray("403 Forbidden");
    }

    /** A web page may have its name pointed here. */
    void onlyThisMachineIsServed()
    {
        QFETCH(QByteArray, host);
        QFETCH(QByteArray, status);
        Counter stage;
        // Each host row ends its own line, and the last line break closes the header. The empty
        // row thus makes a request without any Host.
        QCOMPARE(answerTo(stage, "PUT /later?hours=1 HTTP/1.1\r\n" + host + "\r\n"), "HTTP/1.1 " + status);
    }

    void noRequestFillsTheMemory()
    {
        Counter stage;
        const auto request = [](int size) {
            return "POST / HTTP/1.1\r\nContent-Length: " + QByteArray::number(size) + "\r\n\r\n" + QByteArray(size, 'x');
        };
        // The limit lies between the two sizes, and a request beyond it is broken off without an
        // answer.
        QCOMPARE(answerTo(stage, request(50'000)), "HTTP/1.1 200 OK");
        QCOMPARE(answerTo(stage, request(100'000)), "");
    }

    void noCrowdClosesAPort()
    {
        Counter stage;
        const LocalServer::Settings& settings = stage.server->settings();
        RealtimeClient player(stage.game.clock(), { "127.0.0.1", settings.socketPort, {} });
        bool isIn = false, wasOut = false;
        connect(&player, &RealtimeClient::zoneJoined, [&] { isIn = true; });
        connect(&player, &RealtimeClient::connectionRetry, [&] { wasOut = true; });
        // The signed-in player has to be processed at each step, or it would neither keep up its
        // connection nor notice that it was lost.
        const auto passUntil = [&](const std::function<bool()>& holds) {
            return stage.passUntil([&] {
                player.process();
                return holds();
            });
        };
        player.login(stage.account.userName, stage.account.password, "GameZone");
        QVERIFY(passUntil([&] { return isIn; }));

        for (const quint16 port : { settings.socketPort, settings.httpPort }) {
            std::list<QTcpSocket> crowd(150);
            for (QTcpSocket& guest : crowd) {
                guest.connectToHost(QHostAddress::LocalHost, port);
                QVERIFY(passUntil([&] { return guest.state() == QTcpSocket::ConnectedState; }));
            }
            const auto staying = [&] {
                return std::ranges::count(
                    crowd, QTcpSocket::ConnectedState, [](const auto& guest) { return guest.state(); });
            };
            // Of 150 guests 100 may stay, and the last to come is among them, so a full port drops
            // older guests instead of turning new ones away.
            QVERIFY(passUntil([&] { return staying() == 100; }));
            QCOMPARE(crowd.back().state(), QTcpSocket::ConnectedState);
            // After 72 seconds the guests who never said anything are dropped as well; the player
            // stays throughout.
            stage.skipHours(0.02);
            QVERIFY(passUntil([&] { return staying() == 0; }));
        }
        QVERIFY(!wasOut);
    }

    void theVeteranGetsEachPartOnce()
    {
        OnlineStage stage;
        stage.signIn();
        PlayerRecord player = stage.server->record(stage.game.the<UserData>().userID());
        QCOMPARE(player.level(), 1);
        // The device name makes this account the veteran, and the sign-in after it hands out the
        // parts known so far.
        stage.server->store().run("UPDATE accounts SET device = 'veteran' WHERE id = ?", { player.id() });
        stage.signIn();
        const int gems = player.amount("gem");
        // A part added later is given at the next sign-in. Exactly one gem more shows that the
        // earlier parts weren't given again.
        stage.server->forVeteran("later", [](PlayerRecord& veteran) { veteran.change("gem", 1); });
        stage.signIn();
        QCOMPARE(stage.game.the<UserData>().gem(), gems + 1);
        QCOMPARE(stage.game.the<UserData>().level(), 30);
        // One point less would be level 29, so the experience is just what level 30 needs and was
        // granted a single time.
        QCOMPARE(levelAt(player.amount("exp") - 1), 29);
    }
};

QTEST_GUILESS_MAIN(ServerCoreTest)
#include "server_core_test.moc"
