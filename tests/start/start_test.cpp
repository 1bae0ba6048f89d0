#include "content/asset_loader.h"
#include "content/content_bundle_data.h"
#include "data/build_settings.h"
#include "data/database.h"
#include "data/levels.h"
#include "data/local_notifications.h"
#include "data/localization.h"
#include "data/main_tutorial_manager.h"
#include "data/resource_holdings.h"
#include "data/user_data.h"
#include "engine/device.h"
#include "engine/preferences.h"
#include "kit/dialog_message.h"
#include "kit/support_service.h"
#include "link/credentials.h"
#include "link/service.h"
#include "start/dialog_login.h"
#include "start/dialog_version_check.h"
#include "start/install_start.h"
#include "start/loading_bar.h"
#include "start/router.h"
#include "start/start_up.h"
#include "start/tips_controller.h"
#include "support/message.h"
#include "support/online_stage.h"
#include "support/route_service.h"

#include <QBuffer>
#include <QImage>
#include <QJsonArray>
#include <QJsonDocument>
#include <QProcess>
#include <QSslKey>
#include <QTest>

static const QString nowhere = QStringLiteral("http://127.0.0.1:1");

/** A game that starts, and everything that it needs for that. */
class StartStage : public OnlineStage {
public:
    StartStage()
        : OnlineStage({}, Start::Installed)
    {
        installStart(game);
        game.the<Loading>().addScene("Menu", "Menu/MenuScene");
        game.the<BuildSettings>().setRouteEndpoints({ routes.endpoint() });
        routes.answers = { route() };
    }

    /** The way to the server, with something changed. */
    QByteArray route(const QString& changes = "{}") const
    {
        const auto& settings = server->settings();
        QJsonObject answer {
            { "version", QJsonObject { { "version_state", "up_to_date" } } },
            { "server", QJsonObject { { "host", "127.0.0.1" }, { "ports", QJsonArray { settings.socketPort, 0, 0 } } } },
            { "localization",
                QJsonObject { { "name", "English" },
                    { "liveops_url", QStringLiteral("http://127.0.0.1:%1/content").arg(settings.httpPort) } } },
        };
        const QJsonObject changed = toJson(message(changes));
        for (auto change = changed.begin(); change != changed.end(); ++change)
            answer[change.key()] = *change;
        return QJsonDocument(answer).toJson();
    }

    QString scene() const { return const_cast<Game&>(game).the<Loading>().sceneName(); }
    template <class Dialog> Dialog* opened() { return game.the<DialogManager>().opened<Dialog>(); }

    void start() { game.the<Loading>().loadScene("Loading"); }
    /** Until the menu opens or somebody has to answer. */
    bool waits()
    {
        return passUntil([this] { return scene() == "Menu" || game.the<DialogManager>().isShowing(); }, 30000);
    }

    /** Does what a player would: whatever leads on, into the menu. */
    bool playOn()
    {
        for (int answers = 0; answers < 5; ++answers) {
            if (!waits()) return false;
            if (scene() == "Menu") return true;
            if (auto* message = opened<DialogMessage>()) message->press(message->buttons.size() - 1);
            pass(1);
        }
        return false;
    }

    RouteService routes;
};

using States = MainTutorialManager::NewMainTutorialStates;
Q_DECLARE_METATYPE(States)

class StartTest : public QObject {
    Q_OBJECT

private slots:
    void intoTheMenu();
    void aNewUserStaysNewOverAReload();
    void whatTheRouteSays_data();
    void whatTheRouteSays();
    void announcementsAreShownOnce();
    void theRouteChoosesTheLanguage();
    void aLostConnectionStartsAgain();
    void endpoints_data();
    void endpoints();
    void anEncryptedAnswerNamesTheNextEndpoint();
    void onlyOurServersNeedOurAuthority();
    void aStrangerLeadsNowhere_data();
    void aStrangerLeadsNowhere();
    void oddAnswersAreNone();
    void aFolderThatCantBeWrittenIsNamed();
    void aNewStartEndsWhatWasShownAndDue();
    void accountErrors_data();
    void accountErrors();
    void loginByEmail();
    void tutorialState_data();
    void tutorialState();
    void supportKnowsWhoAsks();
    void tips();
};

void StartTest::intoTheMenu()
{
    StartStage stage;
    auto& bar = stage.game.the<LoadingBar>();
    QList<int> fills;
    connect(&bar, &LoadingBar::changed, this, [&] {
        const int fill = qRound(bar.fillAmount() * 100);
        if (fills.isEmpty() || fills.last() != fill) fills << fill;
    });
    stage.start();
    QVERIFY(stage.passUntil([&] { return stage.game.the<StartUp>().isNewUser(); }));
    QVERIFY(stage.waits());
    QCOMPARE(fills, (QList<int> { 0, 20, 40, 60, 80, 100 }));
    QVERIFY(!stage.game.the<StartUp>().isNewUser()); // the play step has come

    auto* terms = stage.opened<DialogMessage>();
    QCOMPARE(terms->title, "game_terms_title");
    stage.game.the<DialogManager>().closeAll();
    stage.pass(1);
    QCOMPARE(stage.scene(), "Loading");
    QVERIFY(stage.game.the<StartUp>().isWaiting());
    stage.game.the<StartUp>().play(); // it can be asked for again
    stage.opened<DialogMessage>()->press(1);
    stage.pass(1);
    QCOMPARE(stage.scene(), "Menu");

    stage.start(); // the second time nobody has to be asked
    stage.pass(1);
    QVERIFY(stage.waits());
    QCOMPARE(stage.scene(), "Menu");
    QVERIFY(!stage.game.the<StartUp>().isNewUser());
}

void StartTest::aNewUserStaysNewOverAReload()
{
    StartStage stage;
    const auto& startUp = stage.game.the<StartUp>();
    stage.server->situations.refused = { "UserData" };
    stage.start();
    QVERIFY(stage.waits());
    QVERIFY(startUp.isNewUser());
    stage.server->situations.refused.clear();

    const auto& bar = stage.game.the<LoadingBar>();
    stage.start(); // this time the device has its account
    QVERIFY(stage.passUntil([&] { return bar.fillAmount() == 0; }));
    QVERIFY(stage.passUntil([&] { return bar.fillAmount() > 0.7; }));
    QVERIFY(startUp.isNewUser());
    QVERIFY(stage.waits());
    QVERIFY(!startUp.isNewUser());
}

void StartTest::whatTheRouteSays_data()
{
    QTest::addColumn<QString>("answer");
    QTest::addColumn<QString>("message");
    QTest::addColumn<QList<int>>("choices");

    using namespace StartChoice;
    const auto row = [](const char* name, const char* answer, const char* message, const QList<int>& choices) {
        QTest::newRow(name) << answer << message << choices;
    };
    row("maintenance", "{'err': 'under_maintenance', 'maintenance': {'message': 'Back at five'}}", "Back at five",
        { Retry });
    const QByteArray endless(150'000, 'a'), said = "{'maintenance': {'message': '" + endless + "'}}";
    row("words without end", said.constData(), (endless.left(2000) + "…").constData(), { Retry });
    row("maintenance that should be over", "{'maintenance': {'until': '2020-01-01T00:00:00Z'}}",
        "We’re making the game better. Ready in about 1\u00A0min", { Retry });
    row("new version", "{'version': {'version_state': 'soft_update'}}", "optional_update", { Continue, Download });
    row("old version", "{'err': 'client_out_of_date', 'version': {'version_state': 'hard_update'}}", "forced_update",
        { Download });
    row("unknown version", "{'version': {'version_state': '?'}}", "forced_update", { Download });
    row("refusal", "{'err': 'no_require_params'}", "check_net", { Retry });
    row("unknown refusal", "{'err': '?'}", "check_net", { Retry });
    row("no route", "{'err': 'empty_result'}", "check_net", { Retry });
    row("no server", "{'server': {'host': 'somewhere'}}", "check_net", { Retry });
    row("server that isn't there", "{'server': {'host': '127.0.0.1', 'ports': [1]}}", "check_net", { Retry });
    row("old but allowed", "{'err': 'client_out_of_date', 'announcement': {'id': 'broken'}}", "", {});
}

void StartTest::whatTheRouteSays()
{
    QFETCH(QString, answer);
    QFETCH(QString, message);
    StartStage stage;
    stage.routes.answers = { stage.route(answer) };
    stage.start();
    QVERIFY(stage.waits());
    auto* check = stage.opened<DialogVersionCheck>();
    QCOMPARE(check ? check->message : QString(), message);
    if (!check) return;
    QTEST(check->choices, "choices");
    if (!check->choices.contains(StartChoice::Continue)) {
        QVERIFY(!stage.game.the<LoadingBar>().isShown());
        return;
    }
    check->press(StartChoice::Continue);
    stage.pass(1);
    QVERIFY(stage.playOn());
}

void StartTest::announcementsAreShownOnce()
{
    StartStage stage;
    stage.routes.answers = { stage.route("{'announcement': {'id': 7, 'title': 'News', 'message': 'A new table!'}}") };
    stage.start();
    QVERIFY(stage.waits());
    auto* news = stage.opened<DialogVersionCheck>();
    QCOMPARE(news->message, "A new table!");
    news->press(StartChoice::Read);
    stage.pass(1);
    QVERIFY(stage.playOn());

    stage.start();
    stage.pass(1);
    QVERIFY(stage.waits());
    QCOMPARE(stage.scene(), "Menu");
}

void StartTest::theRouteChoosesTheLanguage()
{
    StartStage stage;
    stage.routes.answers = { stage.route("{'localization': {'name': 'Turkish', 'liveops_url': 'http://127.0.0.1:1'}}"),
        stage.route("{'localization': {'name': 'Turkish', 'liveops_url': ''}}") };
    stage.start();
    QVERIFY(stage.waits());
    QCOMPARE(stage.game.the<LocalizationManager>().getCurrentLanguage(), Language::Turkish);
    QCOMPARE(stage.game.the<ContentBundleData>().remoteUrl(), "");
    QCOMPARE(stage.routes.asked.size(), 2); // once more, for what it says in that language
    QCOMPARE(stage.routes.asked.last().queryItemValue("ln"), "Turkish");

    stage.routes.answers = { stage.route("{'localization': {'name': 'Arabic', 'liveops_url': ''}}") };
    stage.game.the<LocalizationManager>().setLanguage(Language::Arabic); // the player chooses
    stage.pass(1);
    QVERIFY(stage.waits());
    QCOMPARE(stage.routes.asked.size(), 3);
    QCOMPARE(stage.routes.asked.last().queryItemValue("ln"), "Arabic");
}

void StartTest::aLostConnectionStartsAgain()
{
    StartStage stage;
    stage.start();
    QVERIFY(stage.waits());
    QVERIFY(stage.opened<DialogMessage>()); // the player reads the terms
    emit stage.game.the<RealtimeServerManager>().connectionLost("too far away");
    stage.pass(2);
    QCOMPARE(stage.opened<DialogMessage>()->message, "connection_lost");
    QCOMPARE(stage.scene(), "Loading");
    QVERIFY(stage.playOn());
}

void StartTest::endpoints_data()
{
    QTest::addColumn<QStringList>("builtIn");
    QTest::addColumn<QString>("saved");
    QTest::addColumn<int>("failures");
    QTest::addColumn<bool>("found");
    QTest::addColumn<QString>("remembered");

    const QString works = "works"; // the service's own address
    QTest::newRow("the first to answer counts") << QStringList { nowhere, works } << "" << 0 << true << "";
    QTest::newRow("the last one first") << QStringList { nowhere } << works << 0 << true << works;
    QTest::newRow("the last one is gone") << QStringList { works } << nowhere << 0 << true << "";
    QTest::newRow("four tries, and four in the clear") << QStringList { works } << "" << 7 << true << "";
    QTest::newRow("no more than that") << QStringList { works } << "" << 8 << false << "";
    QTest::newRow("nobody answers") << QStringList { nowhere, nowhere } << nowhere << 0 << false << "";
}

void StartTest::endpoints()
{
    QFETCH(QStringList, builtIn);
    QFETCH(QString, saved);
    QFETCH(int, failures);
    QFETCH(bool, found);
    QFETCH(QString, remembered);
    StartStage stage;
    const auto address = [&](const QString& name) { return name == "works" ? stage.routes.endpoint() : name; };
    auto& preferences = stage.game.the<Preferences>();
    preferences.set("localization_name", "a&b=c d");
    if (!saved.isEmpty()) preferences.set("router_url", address(saved));
    for (QString& endpoint : builtIn)
        endpoint = address(endpoint);
    stage.game.the<BuildSettings>().setRouteEndpoints(builtIn);
    const QByteArray route = stage.route();
    stage.routes.answers = QList<QByteArray>(failures, "{}") << route;

    const auto answer = stage.game.the<Router>().getRouteData();
    QVERIFY(stage.passUntil([&] { return !answer.open(); }, 30000));
    QCOMPARE(answer.value()->route.has_value(), found);
    QCOMPARE(answer.value()->error.isEmpty(), found);
    QCOMPARE(preferences.get<QString>("router_url"), address(remembered));
    if (found) QCOMPARE(stage.routes.asked.last().queryItemValue("ln", QUrl::FullyDecoded), "a&b=c d");
}

/** For a server that vouches for itself, in "server.pem". */
static QSslConfiguration selfSigned(const QTemporaryDir& folder)
{
    const QString certificate = folder.filePath("server.pem"), key = folder.filePath("server.key");
    const QString make = "req -x509 -newkey ec -pkeyopt ec_paramgen_curve:P-256 -nodes -days 2 -subj /CN=server "
                         "-addext subjectAltName=IP:127.0.0.1 -out "
        + certificate + " -keyout " + key;
    QFile keyFile(key);
    if (QProcess::execute("openssl", make.split(' ')) != 0 || !keyFile.open(QIODevice::ReadOnly)) qFatal("No certificate");
    QSslConfiguration encryption;
    encryption.setLocalCertificate(QSslCertificate::fromPath(certificate).value(0));
    encryption.setPrivateKey(QSslKey(&keyFile, QSsl::Ec));
    return encryption;
}

void StartTest::anEncryptedAnswerNamesTheNextEndpoint()
{
    StartStage stage;
    RouteService encrypted(selfSigned(stage.folder));
    encrypted.answers
        = { stage.route("{'localization': {'name': 'English', 'liveops_url': '', 'router_url': 'https://next.example'}}") };

    auto& settings = stage.game.the<BuildSettings>();
    settings.setCertificateAuthority(stage.folder.filePath("server.pem"));
    settings.setRouteEndpoints({ encrypted.endpoint() });
    const auto answer = stage.game.the<Router>().getRouteData();
    QVERIFY(stage.passUntil([&] { return !answer.open(); }));
    QVERIFY(answer.value()->route);
    QCOMPARE(stage.game.the<Preferences>().get<QString>("router_url"), "https://next.example");
}

/**
 * A picture may be anywhere on the web, also where one address leads to another. One that has led to our server leaves no
 * open connection behind that the game would then trust.
 */
void StartTest::onlyOurServersNeedOurAuthority()
{
    StartStage stage;
    const QSslConfiguration encryption = selfSigned(stage.folder);
    RouteService ours(encryption), web(encryption), moved(encryption);
    QBuffer picture;
    QVERIFY(picture.open(QIODevice::WriteOnly) && QImage(1, 1, QImage::Format_Mono).save(&picture, "png"));
    ours.answers = web.answers = moved.answers = { picture.data() };
    moved.redirect = ours.endpoint();

    const QSslConfiguration before = QSslConfiguration::defaultConfiguration();
    const auto reset = qScopeGuard([&] { QSslConfiguration::setDefaultConfiguration(before); });
    QSslConfiguration device = before;
    device.addCaCertificates(stage.folder.filePath("server.pem"));
    QSslConfiguration::setDefaultConfiguration(device);
    stage.game.the<BuildSettings>().setCertificateAuthority(stage.folder.filePath("ours.pem"));
    stage.game.the<ContentBundleData>().setRemoteUrl(ours.endpoint());
    const auto arrivesFrom = [&](const RouteService& server, int milliseconds = 10000) {
        const auto loaded = stage.game.the<AssetLoader>().load(AssetLoader::Addressed, server.endpoint());
        return stage.passUntil([&] { return !loaded.open(); }, milliseconds) && !loaded.value()->isEmpty();
    };
    QVERIFY(arrivesFrom(web));
    QVERIFY(arrivesFrom(moved));
    QVERIFY(!arrivesFrom(ours, 1000)); // which would take a moment
}

void StartTest::aStrangerLeadsNowhere_data()
{
    QTest::addColumn<QString>("scheme");
    QTest::addColumn<bool>("hasAuthority");
    QTest::newRow("no authority, no fallback") << "https" << false;
    QTest::newRow("nor an endpoint in the clear") << "http" << false;
    QTest::newRow("the fallback") << "https" << true;
}

void StartTest::aStrangerLeadsNowhere()
{
    QFETCH(QString, scheme);
    QFETCH(bool, hasAuthority);
    StartStage stage;
    auto& settings = stage.game.the<BuildSettings>();
    settings.setRouteEndpoints({ stage.routes.farEndpoint(scheme) });
    if (hasAuthority) settings.setCertificateAuthority(stage.folder.filePath("ours.pem"));
    stage.routes.answers = { stage.route(
        "{'version': {'version_state': 'soft_update', 'new_version_url': 'https://evil.example'}, 'localization': "
        "{'name': 'English', 'liveops_url': 'https://evil.example', 'router_url': 'https://evil.example'}}") };
    stage.start();
    QVERIFY(stage.waits());
    QCOMPARE(stage.routes.asked.isEmpty(), !hasAuthority);
    if (hasAuthority) {
        auto* update = stage.opened<DialogVersionCheck>();
        QCOMPARE(update->url.host(), "play.google.com");
        update->press(StartChoice::Continue); // to a server on this machine, which doesn't prove itself
        stage.pass(1);
        QVERIFY(stage.waits());
    }
    const auto* end = stage.opened<DialogVersionCheck>();
    QCOMPARE(end ? end->message : QString(), "check_net");
    QVERIFY(!stage.game.the<Credentials>().exist());
    QVERIFY(!stage.game.the<Preferences>().has("router_url"));
    QVERIFY(!stage.game.the<ContentBundleData>().hasCachedRemoteUrl());
}

void StartTest::oddAnswersAreNone()
{
    StartStage stage;
    const auto findsRoute = [&] {
        const auto answer = stage.game.the<Router>().getRouteData();
        return stage.passUntil([&] { return !answer.open(); }, 30000) && answer.value()->route;
    };
    RouteService other;
    other.answers = stage.routes.answers;
    stage.routes.redirect = other.endpoint();
    QVERIFY(!findsRoute());
    QVERIFY(other.asked.isEmpty());

    stage.routes.redirect.clear();
    stage.routes.answers = { stage.route() + QByteArray(10'000'000, ' ') };
    const double asked = stage.game.clock().realTime();
    QVERIFY(!findsRoute());
    QVERIFY(stage.game.clock().realTime() < asked + 1); // nobody waits for the rest
}

void StartTest::aFolderThatCantBeWrittenIsNamed()
{
    Game game({ "/dev/null/game", true });
    installStart(game);
    game.the<Loading>().loadScene("Loading");
    game.frames().step(0.1);
    const auto* check = game.the<DialogManager>().opened<DialogVersionCheck>();
    QCOMPARE(check ? check->message : QString(), "storage_error");
}

void StartTest::aNewStartEndsWhatWasShownAndDue()
{
    struct Scheduler : NotificationScheduler {
        void cancelAll() override { cancelled = true; }
        bool cancelled = false;
    };
    Stage stage;
    auto& reminders = static_cast<Scheduler&>(stage.game.keep<NotificationScheduler>(std::make_unique<Scheduler>()));
    installStart(stage.game);
    QVERIFY(reminders.cancelled); // before any login

    stage.game.the<BuildSettings>().setRouteEndpoints({ nowhere });
    emit stage.game.the<RealtimeServerManager>().connectionRetry();
    QVERIFY(stage.game.the<Loading>().isReconnecting());
    stage.game.the<Service>().reload();
    stage.pass(1);
    QVERIFY(!stage.game.the<Loading>().isReconnecting());

    reminders.cancelled = false;
    stage.game.the<Credentials>().startAnew(); // those of one player aren't for the next
    QVERIFY(reminders.cancelled);
}

void StartTest::accountErrors_data()
{
    QTest::addColumn<QString>("message");
    QTest::addColumn<bool>("newAccount");
    QTest::newRow("101") << "invalid_pass" << true;
    QTest::newRow("102") << "blocked" << false;
    QTest::newRow("103") << "suspended" << true;
    QTest::newRow("104") << "blocked" << false;
    QTest::newRow("105") << "account_limit_reached" << false;
    QTest::newRow("999") << "connection_error" << true;
}

void StartTest::accountErrors()
{
    StartStage stage;
    const QString code = QTest::currentDataTag();
    stage.server->situations.refused = { "CheckDevice=" + code };
    stage.start();
    QVERIFY(stage.waits());
    auto* check = stage.opened<DialogVersionCheck>();
    QTEST(check->message, "message");
    QTEST(check->choices.contains(StartChoice::NewAccount), "newAccount");
    const QString device = code == "105" ? '\n' + stage.game.the<Device>().id() : QString();
    QCOMPARE(check->userId, "Player | RC: " + code + device);
}

void StartTest::loginByEmail()
{
    StartStage stage;
    auto& situations = stage.server->situations;
    situations.knowsDevices = true;
    stage.start();
    QVERIFY(stage.waits());
    auto* login = stage.opened<DialogLogin>();
    QVERIFY(login);
    const auto tells = [&](const QString& status) {
        return stage.passUntil([&] { return !login->isWaiting(); }) && login->status() == status;
    };

    login->onClickCheckLoginEmail(" ");
    QVERIFY(tells("empty_email"));
    login->onClickCheckLoginEmail("dice@table.42");
    QVERIFY(tells("WrongEmail"));
    const std::pair<QString, QString> errors[] = { { "not valid", "invalid_mail" }, { "user is block", "blocked" },
        { "something new", "unexpected_error_occured" } };
    for (const auto& [error, status] : errors) {
        situations.refused = { "CheckEmail=" + error };
        login->onClickCheckLoginEmail("dice@table.example");
        QCOMPARE(login->status(), "connecting");
        QVERIFY(tells(status));
    }
    stage.server->add(Handler("CheckLogin").forAnybody().on("CheckEmail", [](auto&, auto&) { return accept(); }));
    situations.refused.clear();
    login->onClickCheckLoginEmail(" dice@table.example ");
    QVERIFY(tells("code_sent"));
    QVERIFY(login->isEnteringCode());

    login->onClickCheckLoginCode("12345");
    QVERIFY(tells("code6"));
    login->onClickCheckLoginCode("12e456");
    QVERIFY(tells("code6"));
    login->onClickCheckLoginCode("123456"); // nobody answers this
    QVERIFY(tells("unexpected_error_occured"));
    stage.server->add(
        Handler("CheckLogin").forAnybody().on("CheckCode", [](auto&, auto&) { return refuse("code not match"); }));
    for (int tries = 0; tries < 5; ++tries) {
        login->onClickCheckLoginCode("۱۲۳۴۵۶");
        QVERIFY(tells("invalid_code"));
    }
    login->onClickCheckLoginCode("123456");
    QCOMPARE(login->status(), "code_mismatch");
    QVERIFY(login->isLocked());
}

void StartTest::tutorialState_data()
{
    QTest::addColumn<QString>("stored");
    QTest::addColumn<bool>("isNewTutorialActive");
    QTest::addColumn<int>("exp");
    QTest::addColumn<States>("state");
    QTest::newRow("beginner") << "" << false << 0 << States::RollAndHold;
    QTest::newRow("goes on") << "Events" << false << 900 << States::Events;
    QTest::newRow("a beginner's state of another time") << "Level7" << false << 0 << States::RollAndHold;
    QTest::newRow("a player whose preferences are lost") << "" << false << 900 << States::EndOfTutorial;
    QTest::newRow("a practice level") << "Mother" << false << 900 << States::EndOfTutorial;
    QTest::newRow("the server teaches") << "Events" << true << 0 << States::EndOfTutorial;
}

void StartTest::tutorialState()
{
    QFETCH(QString, stored);
    QFETCH(bool, isNewTutorialActive);
    QFETCH(int, exp);
    Stage stage;
    stage.game.the<Database>().init<Levels>(message("{'levels': [{'exp': 100}, {'exp': 100}]}"));
    stage.game.the<UserResourceManager>().exp->changeResource(exp);
    stage.game.the<Preferences>().set("current_main_tutorial_state", stored);
    auto& tutorial = stage.game.the<MainTutorialManager>();
    tutorial.setTutorialState(isNewTutorialActive);
    QTEST(tutorial.currentTutorialState(), "state");
}

void StartTest::supportKnowsWhoAsks()
{
    Stage stage;
    const auto& support = stage.game.the<SupportService>();
    QCOMPARE(support.supportLink(), QUrl("mailto:support@brisundal.example"));
    stage.game.the<UserData>().setAccessToken("a&b");
    QCOMPARE(support.supportLink(), QUrl("https://brisundal.example/English/support?token=a%26b"));
}

void StartTest::tips()
{
    Stage stage;
    auto& tips = stage.game.add(std::make_unique<TipsController>());
    const QString first = tips.tip();
    stage.pass(5.1);
    const QString second = tips.tip();
    QVERIFY(second != first);
    tips.onClickNext();
    const QString third = tips.tip();
    QVERIFY(third != second);
    tips.onClickNext(); // too soon
    QCOMPARE(tips.tip(), third);
    tips.setNewUser(true);
    QVERIFY(tips.tip().startsWith("new_user_tip"));
}

QTEST_MAIN(StartTest)
#include "start_test.moc"
