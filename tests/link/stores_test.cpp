#include "data/build_settings.h"
#include "data/network_time.h"
#include "data/server_variables.h"
#include "engine/device.h"
#include "engine/input_blocker.h"
#include "engine/preferences.h"
#include "engine/secrets.h"
#include "link/analytics.h"
#include "link/credentials.h"
#include "link/time_logger.h"
#include "support/stage.h"
#include "wire/names.h"

#include <QDesktopServices>
#include <QTest>
#include <QUrl>

/** A keychain that outlives the games which use it, and has its moods. */
struct Safe {
    enum Mood { Works, Refuses, Silent };
    Mood mood = Works;
    QHash<QString, QString> texts;
    std::vector<Promise<QString>> open;

    Outcome<QString> answer(const QString& text)
    {
        Promise<QString> promise;
        const Outcome<QString> outcome = promise.outcome();
        if (mood == Works) promise.complete(text);
        if (mood == Silent) open.push_back(std::move(promise));
        return outcome;
    }
};

struct SafeKeychain : Keychain {
    explicit SafeKeychain(Safe& safe)
        : safe(safe)
    {
    }
    Outcome<QString> read(const QString& name) override { return safe.answer(safe.texts.value(name)); }
    Outcome<QString> write(const QString& name, const QString& text) override
    {
        if (safe.mood == Safe::Works) safe.texts[name] = text;
        return safe.answer(text);
    }
    Safe& safe;
};

struct Collector : AnalyticsService {
    explicit Collector(QStringList& events)
        : events(events)
    {
    }
    void design(const QString& event, std::optional<double> value) override
    {
        events << "design " + event + (value ? " " + QString::number(*value) : QString());
    }
    void error(Severity severity, const QString& text) override { events << "error " + nameOf(severity) + " " + text; }
    void resource(Flow flow, const QString& currency, int amount, const QString& type, const QString& id) override
    {
        events << QStringList { nameOf(flow), currency, QString::number(amount), type, id }.join(' ');
    }
    void rewardedVideo(AdAction action, const QString& network, const QString& placement) override
    {
        events << "ad " + nameOf(action) + " " + network + " " + placement;
    }
    void progression(ProgressStatus status, const QString& first, const QString& second) override
    {
        events << "progression " + nameOf(status) + " " + first + second;
    }
    void dimension(int number, const QString& value) override
    {
        events << "dimension " + QString::number(number) + " " + value;
    }
    QStringList& events;
};

/** The secrets of a game that has just been started, after they had time to load. */
static Secrets& load(Game& game, Safe& safe)
{
    auto& secrets = game.the<Secrets>();
    secrets.useKeychain(std::make_unique<SafeKeychain>(safe));
    secrets.load();
    for (int second = 0; second < 20; ++second)
        game.frames().step(1);
    return secrets;
}

class StoresTest : public QObject {
    Q_OBJECT

private slots:
    void preferencesOutliveACrash()
    {
        Stage stage;
        const QStringList keys { "c12", "popup_a/b", "popup_a", "/", "", "a=b;%2F\n[x]", "نام" };
        auto& preferences = stage.game.the<Preferences>();
        for (int i = 0; i < keys.size(); ++i)
            preferences.set(keys[i], i);
        preferences.set("text", "1,\"two\"\n");
        preferences.set("share", 0.25f);
        preferences.set("gone", 1);
        preferences.remove("gone");
        stage.pass(0.1);
        preferences.waitUntilSaved();

        Game next({ stage.folder.path(), true }); // the first one never came to an end
        auto& restored = next.the<Preferences>();
        for (int i = 0; i < keys.size(); ++i)
            QCOMPARE(restored.get<int>(keys[i], -1), i);
        QCOMPARE(restored.get<QString>("text"), "1,\"two\"\n");
        QCOMPARE(restored.get<float>("share"), 0.25f);
        QVERIFY(!restored.has("gone"));
        QCOMPARE(restored.get<int>("text", 5), 5);
        QCOMPARE(restored.get<QString>("c12", "-1"), "-1");

        preferences.set("Lang", 1); // it belongs to the device
        stage.pass(0.1);
        preferences.waitUntilSaved();
        preferences.clear();
        Game another({ stage.folder.path(), true }); // the phone has ended the one that forgot its player
        QVERIFY(another.the<Preferences>().has("Lang"));
    }

    void preferencesAreWrittenInOrderAndNeverByHalf()
    {
        const QTemporaryDir folder;
        const JsonFile file(folder.filePath("preferences.json"));
        static constexpr int last = 300;
        {
            Game game({ folder.path(), true });
            game.the<Preferences>().set("much", QString(100'000, '.'));
            for (int number = 1, read = 0; number <= last; ++number) {
                game.the<Preferences>().set("number", number);
                QCoreApplication::sendPostedEvents();
                const int before = std::exchange(read, file.read()->value("number").toInt());
                QVERIFY(before <= read && read <= number);
            }
        }
        QCOMPARE(file.read()->value("number").toInt(), last); // the end of the game waits for the disk
    }

    void aLockedKeychainIsNotAnEmptyOne_data()
    {
        QTest::addColumn<int>("mood");
        QTest::newRow("it refuses") << int(Safe::Refuses);
        QTest::newRow("it never answers") << int(Safe::Silent);
    }
    void aLockedKeychainIsNotAnEmptyOne()
    {
        QFETCH(int, mood);
        Stage stage;
        Safe safe;
        {
            Game first({ stage.folder.path(), true });
            Secrets& secrets = load(first, safe);
            QCOMPARE(secrets.get("MDP", "-1"), "-1");
            secrets.set("MDP", "open sesame");
            first.frames().step(0.1);
        }
        safe.mood = Safe::Mood(mood);
        Secrets& secrets = load(stage.game, safe);
        QCOMPARE(secrets.state(), Secrets::State::Locked);

        safe.mood = Safe::Works;
        secrets.load();
        stage.pass(0.1);
        QCOMPARE(secrets.state(), Secrets::State::Ready);
        QCOMPARE(secrets.get("MDP"), "open sesame");

        secrets.clear();
        stage.pass(0.1);
        QCOMPARE(safe.texts.values().join(""), "");
    }

    void theKeychainsSilenceLosesNoAccount()
    {
        Stage stage;
        Safe safe { Safe::Silent, {}, {} };
        const auto afterACrash = [&] { // the first game never comes to an end
            Game next({ stage.folder.path(), true });
            return load(next, safe).get("MDP");
        };
        Secrets& secrets = load(stage.game, safe);
        secrets.set("MDP", "sesame");
        QCOMPARE(afterACrash(), "sesame");
        secrets.set("MDP", "open sesame");
        QCOMPARE(afterACrash(), "open sesame");
        safe.open.front().complete("sesame"); // it has the first of the two
        stage.pass(0.1);
        QCOMPARE(afterACrash(), "open sesame");
    }

    void withoutAKeychainSecretsLieInAFileOfTheOwner()
    {
        Stage stage;
        Safe safe { Safe::Refuses, {}, {} };
        const auto fileWithSecret = [&] {
            for (const QFileInfo& info : QDir(stage.folder.path()).entryInfoList(QDir::Files)) {
                QFile file(info.filePath());
                if (file.open(QIODevice::ReadOnly) && file.readAll().contains("sesame")) return info;
            }
            return QFileInfo();
        };
        {
            Game first({ stage.folder.path(), true });
            load(first, safe).set("MDP", "open sesame");
            first.frames().step(0.1);
            const auto others = QFile::ReadGroup | QFile::WriteGroup | QFile::ReadOther | QFile::WriteOther;
            QVERIFY(fileWithSecret().exists());
            QVERIFY(!(fileWithSecret().permissions() & others));
        }
        safe.mood = Safe::Works; // a keychain has been installed: they move there
        QCOMPARE(load(stage.game, safe).get("MDP"), "open sesame");
        QVERIFY(!fileWithSecret().exists());
        Game last({ stage.folder.path(), true });
        QCOMPARE(load(last, safe).get("MDP"), "open sesame");

        QFile halfWritten(stage.folder.filePath("secrets.json.a1B2c3")); // by a game that was killed meanwhile
        QVERIFY(
            halfWritten.open(QIODevice::WriteOnly) && halfWritten.write("{ \"MDP\": \"open sesame") && halfWritten.flush());
        last.the<Secrets>().clear();
        QVERIFY(!fileWithSecret().exists());
    }

    void aDamagedFileLosesNoAccount_data()
    {
        QTest::addColumn<QString>("name");
        QTest::addColumn<QByteArray>("content");
        QTest::addColumn<bool>("hasOldId");
        QTest::addColumn<int>("mood");
        const QByteArray half = "{ \"half";
        QTest::newRow("preferences") << "preferences.json" << half << true << int(Safe::Works);
        QTest::newRow("device") << "device.json" << half << true << int(Safe::Works);
        QTest::newRow("name in the keychain") << "secrets.json" << half << false << int(Safe::Works);
        QTest::newRow("secrets") << "secrets.json" << half << true << int(Safe::Refuses);
        QTest::newRow("something else") << "secrets.json" << QByteArray(R"({"x":1})") << true << int(Safe::Refuses);
        QTest::newRow("no secrets") << "secrets.json" << QByteArray(R"({"secrets":{}})") << true << int(Safe::Refuses);
    }
    void aDamagedFileLosesNoAccount()
    {
        QFETCH(QString, name);
        QFETCH(QByteArray, content);
        QFETCH(bool, hasOldId);
        QFETCH(int, mood);
        Stage stage;
        Safe safe { Safe::Mood(mood), {}, {} };
        if (hasOldId) JsonFile(stage.folder.filePath("device.json")).write({ { "id", "drawn long ago" } });
        {
            Game first({ stage.folder.path(), true });
            load(first, safe);
            first.the<Credentials>().store(ServerObjectMap().put("username", "u_7").put("password", "sesame"));
            first.frames().step(0.1);
        }
        QFile file(stage.folder.filePath(name));
        QVERIFY(file.open(QIODevice::WriteOnly) && file.write(content) && file.flush());

        for (int starts = 0; starts < 2; ++starts) {
            Game next({ stage.folder.path(), true });
            load(next, safe);
            QCOMPARE(next.the<Credentials>().userName(), "u_7");
            QCOMPARE(next.the<Credentials>().password(), "sesame");
        }
        const bool isJson = content.endsWith('}');
        QCOMPARE(QFileInfo(file.fileName() + ".damaged").size(), isJson ? 0 : content.size());
    }

    void anUnreadableFileLosesNoAccount()
    {
        Stage stage;
        Safe safe { Safe::Refuses, {}, {} };
        {
            Game first({ stage.folder.path(), true });
            load(first, safe).set("MDP", "open sesame");
        }
        const QString file = stage.folder.filePath("secrets.json");
        QVERIFY(QFile::remove(file) && QDir().mkdir(file)); // a folder can't be read, whoever runs this
        QCOMPARE(load(stage.game, safe).get("MDP"), "open sesame");
    }

    void aDeviceKeepsItsId()
    {
        QTemporaryDir folder, other;
        const QString id = Device(folder.path(), "machine").id();
        QVERIFY(QDir(folder.path()).removeRecursively()); // the game is installed anew
        QCOMPARE(Device(folder.path(), "machine").id(), id);
        QVERIFY(Device(other.path(), "machine").id() != id);
        QVERIFY(Device(folder.path(), "another").id() != id);

        const QString drawn = Device(folder.path(), {}).id();
        QVERIFY(Device(other.path(), {}).id() != drawn);
        QCOMPARE(Device(folder.path(), {}).id(), drawn);
        QCOMPARE(Device(folder.path(), "machine").id(), drawn);
    }

    void onlyHarmlessLinksOpen_data()
    {
        QTest::addColumn<QString>("link");
        QTest::addColumn<bool>("opens");
        QTest::newRow("page") << "https://example.org/a?b=c" << true;
        QTest::newRow("mail") << "mailto:help@example.org" << true;
        QTest::newRow("store") << "market://details?id=com.example" << true;
        QTest::newRow("file") << "file:///etc/passwd" << false;
        QTest::newRow("script") << "javascript:alert(1)" << false;
        QTest::newRow("nothing") << "" << false;
    }
    void onlyHarmlessLinksOpen()
    {
        QFETCH(QString, link);
        QFETCH(bool, opens);
        m_opened.clear();
        const auto schemes = { "https", "mailto", "market", "file", "javascript" };
        for (const char* scheme : schemes)
            QDesktopServices::setUrlHandler(scheme, this, "open");
        QCOMPARE(Device::openLink(QUrl(link)), opens);
        QCOMPARE(m_opened, opens ? QUrl(link) : QUrl());
        for (const char* scheme : schemes)
            QDesktopServices::unsetUrlHandler(scheme);
    }

    void serverVariablesConvert_data()
    {
        QTest::addColumn<QString>("text");
        QTest::addColumn<int>("number"); // 7 when it doesn't fit
        QTest::addColumn<QString>("truth"); // "?"
        QTest::addColumn<double>("share"); // 0.5
        QTest::newRow("integer") << "12" << 12 << "?" << 12.0;
        QTest::newRow("spaces") << " -3 " << -3 << "?" << -3.0;
        QTest::newRow("too large") << "3000000000" << 7 << "?" << 3e9;
        QTest::newRow("fraction") << "2.5" << 7 << "?" << 2.5;
        QTest::newRow("true") << "True" << 7 << "true" << 0.5;
        QTest::newRow("false") << "FALSE" << 7 << "false" << 0.5;
        QTest::newRow("not a number") << "nan" << 7 << "?" << 0.5;
        QTest::newRow("empty") << "" << 7 << "?" << 0.5;
    }
    void serverVariablesConvert()
    {
        QFETCH(QString, text);
        ServerVariables variables;
        variables.setData({ { "old", "1" } });
        variables.setData({ { "key", text } });
        const bool whenTrue = variables.getValue("key", true), whenFalse = variables.getValue("key", false);
        QTEST(variables.getValue("key", 7), "number");
        QTEST(QString(whenTrue != whenFalse ? "?" : whenTrue ? "true" : "false"), "truth");
        QTEST(variables.getValue("key", 0.5), "share");
        QCOMPARE(variables.getValue("key", "none"), text);
        QCOMPARE(variables.getValue("old", "none"), "none");
    }

    void networkTimeFollowsRealTimeOnly()
    {
        Stage stage;
        auto& time = stage.game.the<NetworkTime>();
        stage.pass(5);
        const QDateTime server(QDate(2026, 3, 1), QTime(8, 0), Qt::UTC);
        time.updateTime(server.toMSecsSinceEpoch());
        stage.game.clock().timeScale = 3;
        stage.pass(10, 1);
        stage.game.clock().sleep(3600);
        stage.game.clock().setDevice(QDateTime(QDate(2030, 1, 1), QTime(0, 0), Qt::UTC));
        QCOMPARE(time.now(), server.addSecs(3610));
    }

    void aPauseCountsInTheFrameAfterIt()
    {
        Stage stage;
        Clock& clock = stage.game.clock();
        const auto frameTimeAfter = [&](double pause) {
            clock.pause();
            clock.sleep(pause);
            clock.resume();
            stage.pass(0.02, 0.02);
            return clock.frameTime();
        };
        QCOMPARE(frameTimeAfter(30), 30.02);
        QCOMPARE(frameTimeAfter(0.005), 0.02);
    }

    void blockedInputAlwaysComesBack()
    {
        Stage stage;
        auto& blocker = stage.game.the<InputBlocker>();
        auto owner = std::make_unique<QObject>();
        {
            InputBlock first = blocker.block(this, "first");
            InputBlock second = blocker.block(this, "second");
            second = std::move(first);
            QVERIFY(blocker.blocked());
            second.release();
            QVERIFY(!blocker.blocked());
            first = blocker.block(this, "end of scope");
        }
        QVERIFY(!blocker.blocked());

        const InputBlock orphan = blocker.block(owner.get(), "an owner that dies");
        owner.reset();
        QVERIFY(!blocker.blocked());

        const InputBlock lost = blocker.block(this, "a lost reply");
        stage.game.clock().sleep(60); // what it waits for sleeps, too
        stage.pass(9.9);
        QVERIFY(blocker.blocked());
        QTest::ignoreMessage(QtWarningMsg, QRegularExpression("a lost reply"));
        stage.pass(0.2);
        QVERIFY(!blocker.blocked());
    }

    void analyticsNamesItsEvents()
    {
        Stage stage;
        QStringList events;
        stage.game.keep<AnalyticsService>(std::make_unique<Collector>(events));
        stage.game.keep(std::make_unique<BuildSettings>(QJsonObject { { "store", "Myket" } }));
        auto& analytics = stage.game.the<Analytics>();
        QCOMPARE(events, QStringList("dimension 2 Myket"));

        using Source = ResourceSource;
        const std::pair<std::function<void()>, QStringList> cases[] = {
            { [&] { analytics.levelUp(7); }, { "progression start Level_7", "design LevelUP:Level7" } },
            { [&] { analytics.prepareSourceEvent(RewardType::RealtimeTicket, 2, Source::VelmoraShop, "x"); },
                { "source goldenNightTicket 2 VelmoraShop x" } },
            { [&] { analytics.prepareSourceEvent(RewardType::DiceCover, 2, Source::Shop, "x"); }, {} },
            { [&] { analytics.sinkEvent(Currency::Ticket, 1, Source::Game, "y"); }, { "sink Ticket 1 Game y" } },
            { [&] { analytics.adsEvent(3, "net", "menu"); }, { "ad rewardReceived net menu" } },
            { [&] { analytics.adsEvent(0, "net", "menu"); }, { "ad undefined net menu" } },
            { [&] { analytics.changeLevelDimension(7); }, { "dimension 1 Level7" } },
            { [&] { analytics.changeABTestDimension(TestGroup::Group2); }, { "dimension 3 Group2" } },
            { [&] {
                 stage.game.the<TimeLogger>().resetTime();
                 stage.pass(1.5, 0.5);
                 stage.game.the<TimeLogger>().log("Connected");
             },
                { "design LoadTime:Connected 1.5" } },
        };
        for (const auto& [report, expected] : cases) {
            events.clear();
            report();
            QCOMPARE(events, expected);
        }
        QCOMPARE(Analytics::getSourceFromGameIdentifier("PrizeLadderClan"), Source::Clan);
        QCOMPARE(Analytics::getSourceFromGameIdentifier("Chess"), std::nullopt);
    }

    void buildSettings()
    {
        QVERIFY(!BuildSettings().routeEndpoints().isEmpty()); // the chosen ones are in the program
        const QString url = "https://content.example";
        QVERIFY(BuildSettings({ { "server", "Develop" }, { "liveopsUrl", url } }).hasCustomLiveops());
        QVERIFY(!BuildSettings({ { "server", "RouteBased" }, { "liveopsUrl", url } }).hasCustomLiveops());
        QCOMPARE(BuildSettings(QJsonObject()).storeName(), "-1");
    }

public slots:
    void open(const QUrl& link) { m_opened = link; }

private:
    QUrl m_opened;
};

QTEST_MAIN(StoresTest)
#include "stores_test.moc"
