/*
 * Checks what is kept about a player: level, gems, cached profiles, agreed terms, avatar, running
 * games and reminders. Tests that need the game take its objects from a fresh Stage, change one of
 * them and watch what comes out as signals, log lines or stored preferences. Where something has
 * to outlast the game, the preferences are saved first and a second Game is then opened on the
 * same folder. Device stands in for the platform's notifications and writes each call into a list.
 */
#include "data/agreements.h"
#include "data/avatar_asset_manager.h"
#include "data/avatar_pictures.h"
#include "data/database.h"
#include "data/game_data.h"
#include "data/levels.h"
#include "data/local_notifications.h"
#include "data/profile_cache.h"
#include "data/resource_holdings.h"
#include "data/server_clock.h"
#include "data/server_variables.h"
#include "data/user_data.h"
#include "data/user_game_data.h"
#include "engine/preferences.h"
#include "support/message.h"
#include "support/stage.h"

#include <QQmlComponent>
#include <QTest>

/** What a device shows and will show. */
struct Device : NotificationScheduler {
    explicit Device(QStringList& log)
        : log(log)
    {
    }
    void registerChannel(const Channel&) override { log << "channel"; }
    int schedule(const Notification& notification) override
    {
        log << notification.title + " | " + notification.text + " | " + notification.fireTime.toString(Qt::ISODate);
        // Ids start at 1 and are never given twice, not even after cancelAll(), so the tests can
        // tell which notification a "cancel" line means.
        return ++last;
    }
    void cancel(int id) override { log << "cancel " + QString::number(id); }
    void cancelAll() override { log << "cancel all"; }
    // This is the test's own list and not a copy: reminders() clears and reads it between its
    // actions.
    QStringList& log;
    int last = 0;
};

class ProfileTest : public QObject {
    Q_OBJECT

private slots:
    void theLevelIsToldWheneverItMayHaveChanged()
    {
        Stage stage;
        QList<int> told;
        connect(&stage.game.the<UserData>(), &UserData::levelChanged, this, [&](int level) { told << level; });
        NumericUserResource& exp = *stage.game.the<UserResourceManager>().exp;
        exp.changeResource(120); // the holdings come before the levels
        QVERIFY(stage.game.the<Database>().init<Levels>(message("{'levels': [{'exp': 100}, {'exp': 100}, {'exp': 100}]}")));
        exp.changeResource(130);
        exp.changeResource(200);
        // 120 without a table is level 1, and the table arriving makes it 2. 130 stays at 2 but is
        // told again, and 200 = 100 + 100 reaches 3. changeResource() sets the amount: if it
        // added, 130 more would already give level 3.
        QCOMPARE(told, QList<int>({ 1, 2, 2, 3 }));
    }

    void aDebtIsKeptAndLogged()
    {
        Stage stage;
        // This has to come before the call that logs. It also makes the message a duty, since
        // QTest fails the test if it never appears.
        QTest::ignoreMessage(QtCriticalMsg, "Negative value for gem!");
        stage.game.the<UserData>().setGem(-5);
        QCOMPARE(stage.game.the<UserData>().gem(), -5);
    }

    void profilesAreRemembered()
    {
        Stage stage;
        auto& cache = stage.game.the<ProfileCache>();
        QVERIFY(!cache.tryGetCachedUser<UserInfoData>(5));
        const auto profile = read<UserInfoData>(message(
            "{'user_id': 5, 'name': 'Rumi', 'exp': 12, 'clan_logo': null, 'avatar_parts': '{}', 'created': 1700000000000,"
            " 'clan': {'id': 1, 'name': 'Owls', 'logo': 3, 'type': 'open', 'user_rank': 'co_leader'}}"));
        cache.cacheUser(*profile);
        // The second Game reads the folder, so the profile has to be written before it is opened.
        stage.pass(0.1);
        stage.game.the<Preferences>().waitUntilSaved();

        Game next({ stage.folder.path(), true });
        const auto cached = next.the<ProfileCache>().tryGetCachedUser<UserInfoData>(5);
        // The profiles are compared in their written form, which covers the nested clan as well.
        QVERIFY(cached && write(*cached) == write(*profile));
        QCOMPARE(cached->clan->userRank, ClanUserType::co_leader);
        // The profile was cached as UserInfoData, and the same entry can also be read as the other
        // profile type.
        QCOMPARE(next.the<ProfileCache>().tryGetCachedUser<UserProfileData>(5)->name, "Rumi");

        // The entry of user 5 lies under "c5". With a text in place of the number the lookup gives
        // nothing, not a half-filled profile.
        next.the<Preferences>().set("c5", "{\"user_id\": \"five\"}");
        QVERIFY(!next.the<ProfileCache>().tryGetCachedUser<UserProfileData>(5));
    }

    void onlyTheLatestProfilesAreRemembered()
    {
        Stage stage;
        auto& cache = stage.game.the<ProfileCache>();
        const auto meet = [&cache](int id) {
            cache.cacheUser(UserProfileData { .id = id, .name = "Rumi", .clanLogo = {}, .avatarJson = {} });
        };
        const auto knows = [&cache](int id) { return cache.tryGetCachedUser<UserProfileData>(id).has_value(); };
        // User 1 is cached again after each newcomer and so stays among the latest, while 2 is
        // never met again and has to go. For 900 to be known at the end, room is needed for 900 to
        // 1000 and user 1, which makes 102 profiles.
        for (int id = 1; id <= 1000; ++id) {
            meet(id);
            meet(1); // an old friend
        }
        QVERIFY(knows(1) && knows(1000) && knows(900) && !knows(2));
    }

    void newTermsHaveToBeAgreedToAnew()
    {
        Stage stage;
        auto& agreements = stage.game.the<Agreements>();
        auto& variables = stage.game.the<ServerVariables>();
        QStringList told;
        connect(&agreements, &Agreements::agreed, this,
            [&](const QString& label, int version) { told << label + QString::number(version); });
        using Terms = Agreements::Terms;

        variables.setData({ { "agreement_chat_version", "3" } });
        agreements.setTermsAgreed(Terms::chat);
        agreements.setTermsAgreed(Terms::game);
        QVERIFY(agreements.isTermsAgreed(Terms::chat) && agreements.isTermsAgreed(Terms::game));
        QVERIFY(!agreements.isTermsAgreed(Terms::club));
        // The version is part of the preference's name, so an agreement holds for that version
        // alone. The game terms have no version among the variables here and are stored with -1.
        QVERIFY(stage.game.the<Preferences>().has("agreement_chat_version_3"));
        QVERIFY(stage.game.the<Preferences>().has("agreement_version_-1"));
        // A newer version looks for another name, which is not stored yet, so the old agreement no
        // longer counts.
        variables.setData({ { "agreement_chat_version", "4" } });
        QVERIFY(!agreements.isTermsAgreed(Terms::chat));
        // Taking an agreement back is not announced: the list below holds only the two given
        // before.
        agreements.setTermsAgreed(Terms::chat, false);
        QCOMPARE(told, QStringList({ "chat3", "game-1" }));
    }

    void avatarsAreTexts_data()
    {
        QTest::addColumn<QString>("text");
        QTest::addColumn<QString>("written");
        QTest::addColumn<QString>("drawn");
        // The parts may come in any order but are written as F, E, M, H, A. A fraction is cut off,
        // so 5.9 becomes 5.
        QTest::newRow("parts") << R"({"F":1,"E":0,"H":5.9,"M":2,"A":4})"
                               << R"({"F":1,"E":0,"M":2,"H":5,"A":4})"
                               << "face_1 eye_0 mouth_2 hair_5 accessory_4";
        // A complete avatar is drawn alone, in place of the parts, but they stay in the text and
        // are not lost.
        QTest::newRow("complete") << R"({"F":1,"E":0,"H":5,"M":2,"A":4,"C":3})"
                                  << R"({"C":3,"F":1,"E":0,"M":2,"H":5,"A":4})"
                                  << "complete_3";
        // A text that is not JSON gives the avatar with 0 for each part.
        QTest::newRow("nonsense") << "avatar"
                                  << R"({"F":0,"E":0,"M":0,"H":0,"A":0})"
                                  << "face_0 eye_0 mouth_0 hair_0 accessory_0";
    }
    void avatarsAreTexts()
    {
        QFETCH(QString, text);
        const UserAvatarData avatar(text);
        QTEST(avatar.toString(), "written");
        QTEST(avatar.layers().join(' ').remove("avatar/"), "drawn");
    }

    void aPartTakesACompleteAvatarOff()
    {
        UserAvatarData avatar;
        avatar.setAvatarPart(AvatarPart::Complete, 2);
        // While a complete avatar is worn, a single part answers -1. Setting the hair takes it off
        // again, and the parts nobody has set are written as 0.
        QCOMPARE(avatar.getAvatarPartIndex(AvatarPart::Face), -1);
        avatar.setAvatarPart(AvatarPart::Hair, 7);
        QCOMPARE(avatar.getAvatarPartIndex(AvatarPart::Complete), -1);
        QCOMPARE(avatar.toString(), R"({"F":0,"E":0,"M":0,"H":7,"A":0})");
    }

    void anAvatarIsThereBeforeItsPictures()
    {
        QTemporaryDir folder;
        const auto picture = [&folder](const char* name, const char* shape) { // half as wide as an avatar
            QFile file(folder.filePath(name));
            if (!file.open(QIODevice::WriteOnly)) return QUrl();
            file.write(QByteArray("<svg xmlns='http://www.w3.org/2000/svg' viewBox='0 0 2 4'>") + shape + "</svg>");
            return QUrl::fromLocalFile(file.fileName());
        };
        Stage stage;
        QQmlEngine engine;
        stage.game.hangOn(engine);
        QQmlComponent component(&engine);
        // The face is a QML binding that nobody sets by hand. It has to follow both the pictures
        // added later and the change of the user's avatar.
        component.setData("import QtQml; import Brisundal.Data; QtObject { property url face: "
                          "AvatarAssetManager.current.getAvatar(UserData.avatar.layers) }",
            {});
        const std::unique_ptr<QObject> view(component.create());
        QVERIFY2(view, qPrintable(component.errorString()));
        // Without pictures the address is empty, but the view is there and no error is raised.
        QCOMPARE(view->property("face").toUrl(), QUrl());

        const auto colors = [&] { // beside the face, on its forehead, on its chin
            // The path of the address starts with a slash, which is not part of the id that the
            // picture provider expects.
            const QString id = view->property("face").toUrl().path().mid(1);
            QSize size;
            const QImage avatar = AvatarPictures().requestImage(id, &size, { 8, 8 });
            // A picture of 2 by 4 fits into 8 by 8 at twice its size, centred on columns 2 to 5.
            // Column 0 therefore stays transparent, row 1 shows the face, and row 6 lies in the
            // lower half, which the mouth covers.
            return QList { avatar.pixelColor(0, 4), avatar.pixelColor(4, 1), avatar.pixelColor(4, 6) };
        };
        // Eyes, hair and accessory get no picture, and the avatar has to be drawn without them.
        stage.game.the<AvatarAssetManager>().addAtlas(
            { { "avatar/face_0", picture("calm", "<rect width='2' height='4' fill='red'/>") },
                { "avatar/face_1", picture("merry", "<rect width='2' height='4' fill='lime'/>") },
                { "avatar/mouth_0", picture("mouth", "<rect y='2' width='2' height='2' fill='blue'/>") } });
        QCOMPARE(colors(), (QList<QColor> { Qt::transparent, Qt::red, Qt::blue }));
        stage.game.the<UserData>().setAvatar(R"({"F":1})");
        // SVG's lime is the full green that Qt calls Qt::green; SVG's own green is darker.
        QCOMPARE(colors(), (QList<QColor> { Qt::transparent, Qt::green, Qt::blue }));
    }

    void runningGames()
    {
        Stage stage;
        auto& database = stage.game.the<Database>();
        const ServerObjectMap login = message(
            "{'tournaments': [{'id': 0, 'game_data_id': 1}, {'id': 1, 'game_data_id': 2}, {'id': 2, 'game_data_id': 3}],"
            " 'game_data': [{'id': 1, 'game_type': 'DeckGrid', 'identifier': 'a'},"
            "               {'id': 2, 'game_type': 'Threshold', 'identifier': 'b'},"
            "               {'id': 3, 'game_type': 'AI', 'identifier': 'c'}]}");
        // Both tables come before the games: a tournament game names only its tournament, and its
        // type is found through the tournament's game_data_id.
        QVERIFY(database.init<TournamentKinds>(login) && database.init<GameDataManager>(login));

        auto& running = stage.game.the<UserGameData>();
        const QString level = "'score': '-1', 'last_played': 0, 'opp_id': 4, 'opp_score': '-1'";
        // Tournament 9 is in no table, yet its game must not make the whole list fail.
        QVERIFY(running.gameListReceived(message(
            QString("{'clock': 100000, 'tournament_games': ["
                    "{'id': 1, 'tournament_id': 0, 'level': 1, %1}, {'id': 2, 'tournament_id': 1, 'level': 1, %1},"
                    "{'id': 3, 'tournament_id': 2, 'level': 1, %1}, {'id': 4, 'tournament_id': 9, 'level': 1, %1}],"
                    "'physical_games': [{'game_data_id': 1, 'tournament_id': 20, 'created': 1, 'last_played': 2}],"
                    "'deck_grid_games': [{'game_data_id': 1, 'tournament_id': 20, 'created': 1, 'last_played': 3}],"
                    "'free_deck_grid_games': [{'game_data_id': 1, 'tournament_id': 30, 'created': 1, 'last_played': 3}]}")
                .arg(level))));

        // Only game 2 counts here: tournament 1 leads to game data 2, whose type is Threshold.
        QCOMPARE(running.games().threshold.size(), 1);
        QCOMPARE(running.games().ai.size(), 1);
        QCOMPARE(running.games().ai[0].oppId, 4);
        QCOMPARE(running.unfinishedGame(20)->lastPlayedTime, 3); // the deck-grid game comes first
        // Tournament 30 occurs only among the free deck-grid games, which this lookup leaves out.
        QVERIFY(!running.unfinishedGame(30));

        for (const char* broken : { "{}", "{'clock': 'noon'}", "{'clock': 1, 'physical_games': {}}" }) {
            const ServerObjectMap reply = message(broken);
            QVERIFY(!running.gameListReceived(reply));
            QVERIFY(!reply.error().isEmpty());
            QCOMPARE(running.games().threshold.size(), 1);
            // The last broken reply has a readable clock of 1. The clock must still not move, so
            // it may be set only once the whole reply has been read.
            QCOMPARE(stage.game.the<ServerClock>().serverTimeStamp(), 100000);
        }
    }

    void reminders()
    {
        Stage stage;
        QStringList log;
        const auto logOf = [&](const std::function<void()>& action) {
            log.clear();
            action();
            return log;
        };
        // The device and the setting must be in place before the manager is first asked for,
        // because with notifications off it clears the device right away.
        stage.game.keep<NotificationScheduler>(std::make_unique<Device>(log));
        stage.game.the<Preferences>().set("notification", 0);
        auto& reminders = stage.game.the<LocalNotificationManager>();
        QCOMPARE(log, QStringList("cancel all"));
        QCOMPARE(logOf([&] { reminders.setTimedLocalNotifications(); }), QStringList());
        // Switching on registers the channel but schedules nothing until the reminders are asked
        // for again.
        QCOMPARE(logOf([&] { reminders.setShowNotification(true); }), QStringList("channel"));

        const QStringList first = logOf([&] { reminders.setTimedLocalNotifications(); });
        QCOMPARE(first.size(), 3);
        QVERIFY(first[0].endsWith("2026-01-02T11:20:00Z"));
        const QStringList second = logOf([&] { reminders.setTimedLocalNotifications(); });
        // The second call replaces the first three reminders instead of adding to them. The new
        // ones get the ids 4 to 6, which is why the ticket reminder below is cancelled as 7.
        QCOMPARE(second.filter("cancel"), QStringList({ "cancel 1", "cancel 2", "cancel 3" }));

        const auto ticket = [&](TournamentType type) { reminders.setTournamentLocalNotification(type, 60); };
        // A realtime tournament gets no ticket reminder.
        QCOMPARE(logOf([&] { ticket(TournamentType::Realtime); }), QStringList());
        QCOMPARE(logOf([&] { ticket(TournamentType::DeckGrid); }).size(), 1);
        QCOMPARE(
            logOf([&] { reminders.cancelTournamentLocalNotification(TournamentType::DeckGrid); }), QStringList("cancel 7"));
        // The id is forgotten with the first cancel, so a second one does not reach the device.
        QCOMPARE(logOf([&] { reminders.cancelTournamentLocalNotification(TournamentType::DeckGrid); }), QStringList());
        QCOMPARE(logOf([&] { reminders.setShowNotification(false); }), QStringList("cancel all"));
        stage.pass(0.1);
        stage.game.the<Preferences>().waitUntilSaved();
        Game next({ stage.folder.path(), true });
        // The choice is stored in the preferences and holds for the next start.
        QVERIFY(!next.the<LocalNotificationManager>().showNotification());
    }
};

QTEST_MAIN(ProfileTest)
#include "profile_test.moc"
