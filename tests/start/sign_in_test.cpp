#include "data/agreements.h"
#include "data/database.h"
#include "data/levels.h"
#include "data/localization.h"
#include "data/resource_holdings.h"
#include "data/server_variables.h"
#include "data/user_data.h"
#include "engine/device.h"
#include "engine/preferences.h"
#include "engine/secrets.h"
#include "kit/dialog_message.h"
#include "link/credentials.h"
#include "link/push_token.h"
#include "server/core/configuration.h"
#include "server/core/words.h"
#include "start/email_login.h"
#include "support/message.h"
#include "support/online_stage.h"

#include <QSignalSpy>
#include <QTest>

using End = SignInResult::End;
Q_DECLARE_METATYPE(End)

/** What the server would tell a player, for tests that change it. */
static ServerObjectMap userDataReply()
{
    return withRequiredKeys("UserData", configuration())
        .record()
        .put("clock", qint64(1'700'000'000'000))
        .put("test_group", "Group2")
        .put("user_data", message("{'id': 70, 'name': 'Hafez'}"))
        .put("userSocialConnections", ServerObjectArray());
}

/** "yes", or the error. */
static QString said(Stage& stage, const Outcome<Answer<>>& answer)
{
    if (!stage.passUntil([&] { return !answer.open(); })) return {};
    return *answer.value() ? "yes" : answer.value()->error;
}

class SignInTest : public QObject {
    Q_OBJECT

private slots:
    void aNewDeviceGetsAnAccount();
    void anAccountWaitsForItsPlayer();
    void aKnownPlayerReturns();
    void everyFailureAnswers_data();
    void everyFailureAnswers();
    void aLostConnectionAnswers();
    void aLineThatComesBackLetsThePlayerIn();
    void lockedSecretsArentEmptyOnes();
    void onlyWhatTheGameNeedsLocksPlayersOut();
    void anOldPasswordMovesToTheSecrets();
    void emailOpensAnAccount();
    void aDeviceIsGivenUp();
    void whoeverSignsInFindsNobodysMarks_data();
    void whoeverSignsInFindsNobodysMarks();
};

void SignInTest::aNewDeviceGetsAnAccount()
{
    OnlineStage stage;
    const QSignalSpy accepted(&stage.game.the<SignIn>(), &SignIn::accepted);
    QCOMPARE(stage.signIn().end, End::SignedIn);
    QCOMPARE(accepted.size(), 1);
    QVERIFY(accepted[0][0].toBool());

    const auto& player = stage.game.the<UserData>();
    QCOMPARE(player.playerName(), "Guest");
    QVERIFY(stage.server->player(player.userID()));
    QCOMPARE(player.gem(), 50);
    QCOMPARE(player.ticket(), 10);
    QCOMPARE(stage.game.the<Database>().get<Levels>().getLevel(100), 3);
    QCOMPARE(stage.game.the<ServerVariables>().getValue("tutorial_new_onboarding", 1), 0);
}

void SignInTest::anAccountWaitsForItsPlayer()
{
    OnlineStage stage;
    stage.server->situations.lost = { "CheckDevice" }; // the account is made, but the device never learns its password
    QCOMPARE(stage.signIn().end, End::Incomplete);
    stage.server->situations.lost = {};
    QCOMPARE(stage.signIn().end, End::SignedIn);
    QCOMPARE(stage.game.the<UserData>().gem(), 50);
    QCOMPARE(stage.game.the<UserData>().ticket(), 10);
}

void SignInTest::aKnownPlayerReturns()
{
    OnlineStage stage;
    stage.signIn();
    const int id = stage.game.the<UserData>().userID();
    stage.pass(0.1);

    Game next({ stage.folder.path(), true });
    next.the<Preferences>().set("Lang", int(Language::Turkish));
    next.the<LocalizationManager>().loadSavedLocalization();
    const QSignalSpy accepted(&next.the<SignIn>(), &SignIn::accepted);
    QCOMPARE(stage.signIn(next).end, End::SignedIn);
    QVERIFY(!accepted.at(0)[0].toBool());
    QCOMPARE(next.the<UserData>().userID(), id);
    QVERIFY(stage.passUntil([&] {
        next.frames().step(1 / 60.0);
        return languageOf(stage.server->record(id)) == "Turkish"; // as do its pages and players from now on
    }));
}

void SignInTest::everyFailureAnswers_data()
{
    QTest::addColumn<bool>("returning");
    QTest::addColumn<std::function<void(OnlineStage&)>>("fail");
    QTest::addColumn<End>("end");
    QTest::addColumn<int>("errorCode");

    using Fail = std::function<void(OnlineStage&)>;
    const auto refuse = [](const char* what) -> Fail {
        return [what](OnlineStage& stage) { stage.server->situations.refused = { what }; };
    };
    QTest::newRow("too many accounts") << false << refuse("CheckDevice=105") << End::Refused << 105;
    QTest::newRow("blocked") << true << refuse("QuickLogin=102") << End::Refused << 102;
    QTest::newRow("no data") << true << refuse("UserData") << End::Incomplete << 0;
    QTest::newRow("no credentials in the reply") << false << Fail([](OnlineStage& stage) {
        stage.server->add(Handler("Signup").forAnybody().on(
            "CheckDevice", [](Player&, const ServerObjectMap&) { return ServerObjectMap().put("username", "u_1"); }));
    }) << End::Incomplete << 0;
    QTest::newRow("wrong password") << true
                                    << Fail([](OnlineStage& stage) { stage.game.the<Secrets>().set("MDP", "a guess"); })
                                    << End::Refused << 101;
    QTest::newRow("refused by the game zone") << true << Fail([](OnlineStage& stage) {
        stage.game.the<Secrets>().set("MDP", "a guess");
        stage.server->add(
            Handler("QuickLogin").forAnybody().always([](Player&, const ServerObjectMap&) { return ServerObjectMap(); }));
    }) << End::Incomplete << 0;
    QTest::newRow("lost password") << true << Fail([](OnlineStage& stage) { stage.game.the<Secrets>().clear(); })
                                   << End::AccountExists << 0;
    QTest::newRow("no answer") << true << Fail([](OnlineStage& stage) {
        stage.server->add(Handler("UserData").always([](Player&, const ServerObjectMap&) { return std::nullopt; }));
    }) << End::Incomplete << 0;
}

void SignInTest::everyFailureAnswers()
{
    QFETCH(bool, returning);
    QFETCH(std::function<void(OnlineStage&)>, fail);
    OnlineStage stage;
    if (returning) stage.signIn();
    fail(stage);
    const SignInResult result = stage.signIn();
    QTEST(result.end, "end");
    QTEST(result.errorCode, "errorCode");
}

void SignInTest::aLostConnectionAnswers()
{
    OnlineStage stage;
    stage.server->add(Handler("UserData").always([&](Player&, const ServerObjectMap&) {
        QMetaObject::invokeMethod(
            stage.server.get(),
            [&] {
                stage.server.reset();
                QFile::remove(stage.folder.filePath("server.sqlite")); // it won't know the session any more
                stage.startServer();
            },
            Qt::QueuedConnection);
        return std::nullopt;
    }));
    QCOMPARE(stage.signIn().end, End::ConnectionLost);
    auto* box = stage.game.the<DialogManager>().opened<DialogMessage>();
    QCOMPARE(box->message, "connection_lost");
    box->press(0);
    stage.pass(1);
    QCOMPARE(stage.game.the<Loading>().sceneName(), "Loading");
}

void SignInTest::aLineThatComesBackLetsThePlayerIn()
{
    OnlineStage stage;
    auto& signIn = stage.game.the<SignIn>();
    const auto connected = signIn.connectToServer("127.0.0.1", { stage.server->settings().socketPort });
    QVERIFY(stage.passUntil([&] { return !connected.open(); }));
    stage.server->situations.silent = true;
    stage.server->time().after(std::chrono::seconds(40), [&] { stage.server->situations.silent = false; });
    const auto signedIn = signIn.signIn();
    QVERIFY(stage.passUntil([&] { return !signedIn.open(); }, 60'000));
    QCOMPARE(signedIn.value()->end, End::SignedIn);
}

void SignInTest::lockedSecretsArentEmptyOnes()
{
    OnlineStage stage;
    stage.signIn();
    const int id = stage.game.the<UserData>().userID();
    stage.pass(0.1);

    const QString secrets = stage.folder.filePath("secrets.json"), away = stage.folder.filePath("away.json");
    QVERIFY(QFile::rename(secrets, away));
    QVERIFY(JsonFile(secrets).write({ { "keychain", true } }));
    Game next({ stage.folder.path(), true });
    QCOMPARE(stage.signIn(next).end, End::Locked);

    QVERIFY(QFile::remove(secrets) && QFile::rename(away, secrets)); // the player unlocks it
    QCOMPARE(stage.signIn(next).end, End::SignedIn);
    QCOMPARE(next.the<UserData>().userID(), id);
}

void SignInTest::onlyWhatTheGameNeedsLocksPlayersOut()
{
    OnlineStage stage;
    ServerObjectMap reply;
    stage.server->add(Handler("UserData").always([&](Player&, const ServerObjectMap&) { return reply; }));
    const QStringList needed { "levels", "resources", "user_data" };
    for (const QString& part : userDataReply().keys()) {
        for (const ServerValue& broken : { ServerValue("?"), ServerValue(7) }) {
            stage.game.the<UserData>().setPlayerName("");
            reply = userDataReply().put(part, broken);
            const End expected = needed.contains(part) ? End::Incomplete : End::SignedIn;
            QVERIFY2(stage.signIn().end == expected, qPrintable(part));
            QCOMPARE(stage.game.the<UserData>().playerName(), part == "user_data" ? "" : "Hafez");
        }
    }
}

void SignInTest::anOldPasswordMovesToTheSecrets()
{
    OnlineStage stage;
    const auto account = stage.server->store().createAccount(stage.game.the<Device>().id());
    auto& preferences = stage.game.the<Preferences>();
    preferences.set("Username", account->userName);
    preferences.set("MDP", account->password);
    QCOMPARE(stage.signIn().end, End::SignedIn);
    QVERIFY(!preferences.has("MDP") && !preferences.has("Username"));
    QCOMPARE(stage.signIn().end, End::SignedIn);
}

/** What the server writes where others send a mail. */
static int sentCode = 0;

void SignInTest::emailOpensAnAccount()
{
    OnlineStage stage;
    const auto account = stage.server->store().createAccount("an old phone");
    stage.server->store().run("UPDATE accounts SET email = 'hafez@example.com' WHERE id = ?", { account->id });
    stage.signIn();
    stage.game.the<PushToken>().setToken("token");
    stage.game.the<Secrets>().clear();
    QCOMPARE(stage.signIn().end, End::AccountExists);
    stage.game.the<Preferences>().set("agreement_version_1", true);

    auto& login = stage.game.the<EmailLogin>();
    qInstallMessageHandler([](QtMsgType, const QMessageLogContext&, const QString& text) {
        if (text.contains("The code for")) sentCode = text.section(' ', -1).toInt();
    });
    QCOMPARE(said(stage, login.checkEmail("nobody@example.com")), "not valid");
    QCOMPARE(said(stage, login.checkEmail("Hafez@example.com")), "yes");
    for (const char* expected : { "code not match", "code not match", "code not match", "code not match", "code not match",
             "code expired", "code expired" }) {
        QCOMPARE(said(stage, login.checkCode("hafez@example.com", sentCode ^ 1)), expected);
    }
    QCOMPARE(said(stage, login.checkEmail("hafez@example.com")), "yes");
    qInstallMessageHandler(nullptr);

    QVERIFY(stage.game.the<Preferences>().has("agreement_version_1"));
    QCOMPARE(said(stage, login.checkCode("hafez@example.com", sentCode)), "yes");
    QVERIFY(!stage.game.the<Preferences>().has("agreement_version_1"));
    QCOMPARE(stage.game.the<PushToken>().token(), "token");
    stage.pass(1);
    QCOMPARE(stage.game.the<Loading>().sceneName(), "Loading");
    QCOMPARE(stage.signIn().end, End::SignedIn);
    QCOMPARE(stage.game.the<UserData>().userID(), account->id);
}

void SignInTest::aDeviceIsGivenUp()
{
    OnlineStage stage;
    stage.signIn();
    const int id = stage.game.the<UserData>().userID();
    auto& login = stage.game.the<EmailLogin>();
    stage.game.the<UserData>().setAccessToken("token");
    for (const QStringList& refused : { QStringList("SuspendDevice"), QStringList() }) {
        stage.server->situations.refused = refused;
        QCOMPARE(said(stage, login.suspendDevice()), "yes");
        QVERIFY(!stage.game.the<Credentials>().exist());
        QCOMPARE(stage.game.the<UserData>().accessToken(), "");
        QCOMPARE(stage.signIn().end, refused.isEmpty() ? End::SignedIn : End::AccountExists);
    }
    QVERIFY(stage.game.the<UserData>().userID() != id);
}

void SignInTest::whoeverSignsInFindsNobodysMarks_data()
{
    QTest::addColumn<bool>("isNew");
    QTest::newRow("the studio's page names another account") << false;
    QTest::newRow("a new account after a logout") << true;
}

void SignInTest::whoeverSignsInFindsNobodysMarks()
{
    QFETCH(bool, isNew);
    OnlineStage stage;
    stage.signIn();
    const int former = stage.game.the<UserData>().userID();
    stage.server->situations.damage = [](const QString&, ServerObjectMap reply) {
        reply.remove("user_token"); // as with a server that gives none
        return reply;
    };
    auto& credentials = stage.game.the<Credentials>();
    if (isNew) {
        credentials.wipe();
        stage.server->store().releaseDevice(stage.game.the<Device>().id());
    } else {
        const auto other = stage.server->store().createAccount("elsewhere").value();
        credentials.store(ServerObjectMap().put("username", other.userName).put("password", other.password));
    }

    auto& preferences = stage.game.the<Preferences>();
    const QStringList ofTheDevice { "Lang", "NTK", "ann_7", "addressable_remote_url_base" };
    const QStringList ofThePlayer { "sliderCurrentValue_8", "battle_pass_3_previous_player_level" };
    for (const bool isKept : { false, true }) {
        for (const QString& key : ofTheDevice + ofThePlayer)
            preferences.set(key, 1); // at first by the scene that closes behind the former player
        QCOMPARE(stage.signIn().end, End::SignedIn);
        QVERIFY(stage.game.the<UserData>().userID() != former);
        QCOMPARE(stage.game.the<UserData>().accessToken(), "");
        QCOMPARE(preferences.has("current_main_tutorial_state"), !isNew); // who has an account has learned the game
        for (const QString& key : ofTheDevice)
            QVERIFY2(preferences.has(key), qPrintable(key));
        for (const QString& key : ofThePlayer)
            QVERIFY2(preferences.has(key) == isKept, qPrintable(key));
    }
}

QTEST_GUILESS_MAIN(SignInTest)
#include "sign_in_test.moc"
