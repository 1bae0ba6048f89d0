#include "content/content_bundle_data.h"
#include "content/content_bundle_manager.h"
#include "data/resource.h"
#include "data/resource_holdings.h"
#include "data/server_variables.h"
#include "data/user_data.h"
#include "engine/preferences.h"
#include "kit/dialog_message.h"
#include "kit/menu_indicators_manager.h"
#include "kit/pull_to_refresh.h"
#include "kit/route_manager.h"
#include "link/home_data.h"
#include "menu/arrival_steps.h"
#include "menu/install_menu.h"
#include "menu/menu_arrival.h"
#include "menu/menu_ui_manager.h"
#include "menu/popup.h"
#include "menu/popup_manager.h"
#include "menu/xp_bar.h"
#include "rewards/menu_currency_animation.h"
#include "support/online_stage.h"

#include <QDesktopServices>
#include <QSignalSpy>
#include <QTest>

using Badges = MenuIndicatorsManager;
using Tab = MenuUIManager::MenuTab;

/** What the game opens outside of itself. */
class Browser : public QObject {
    Q_OBJECT

public:
    Browser() { QDesktopServices::setUrlHandler("https", this, "open"); }
    ~Browser() override { QDesktopServices::unsetUrlHandler("https"); }
    QList<QUrl> opened;

public slots:
    void open(const QUrl& url) { opened << url; }
};

class MenuTest : public QObject {
    Q_OBJECT

private slots:
    void badges();
    void hints();
    void routes_data();
    void routes();
    void buttons();
    void stepsComeOneAfterAnother();
    void whatNobodyAskedForWaitsForAQuietReturn();
    void pullToRefresh();
    void popups();
    void arrival();
    void experienceThatIsNotCountedYetTakesNoneAway();
    void newUsers_data();
    void newUsers();
};

void MenuTest::badges()
{
    Stage stage;
    auto& badges = stage.game.the<Badges>();
    auto& hub = stage.game.the<MenuUIManager>();
    const auto after = [&](Badges::IndicatorType type, int count, bool replace = false) {
        badges.addIndicateValue(type, count, replace);
        return badges.counts().at(type);
    };
    hub.reset();
    QCOMPARE(after(Badges::Shop, 3), 0); // not before the player knows the menu
    stage.game.the<Preferences>().set("new_user", 1);
    QCOMPARE(after(Badges::Rewards, 3), 3);
    QCOMPARE(after(Badges::Rewards, 3), 6);
    QCOMPARE(after(Badges::Rewards, 1, true), 1);

    hub.scrollTo(Tab::Rewards);
    QCOMPARE(badges.counts().at(Badges::Rewards), 0);
    QCOMPARE(after(Badges::Rewards, 2), 0); // the player is looking at it
    hub.scrollTo(Tab::Home);
    QCOMPARE(after(Badges::Rewards, 2), 2);
    hub.reset();
    QCOMPARE(badges.counts().at(Badges::Rewards), 0);
}

void MenuTest::hints()
{
    Stage stage;
    auto& hub = stage.game.the<MenuUIManager>();
    hub.setPage(Tab::Rewards, "Rewards/Page");
    const auto hintAt = [&](Tab tab) {
        hub.scrollTo(tab);
        return hub.hint();
    };
    QCOMPARE(hintAt(Tab::Clan), QString()); // there is no page to explain
    QCOMPARE(hintAt(Tab::Rewards), "rewards_info");
    QCOMPARE(hintAt(Tab::Home), QString());
    QCOMPARE(hintAt(Tab::Rewards), QString());
}

void MenuTest::routes_data()
{
    QTest::addColumn<QString>("address");
    QTest::addColumn<QStringList>("opened");
    QTest::addColumn<QString>("scene");
    const auto row = [](const char* address, const QStringList& opened, const char* scene) {
        QTest::newRow(address) << address << opened << scene;
    };
    row("Menu/Shop", { "Menu: Shop", "Menu/Shop: " }, "Menu");
    row("Menu/Shop/gem", { "Menu: Shop/gem", "Menu/Shop: gem" }, "Menu");
    row("Menu/Attic/Shop", { "Menu: Attic/Shop" }, "Menu");
    row("Arena/Table", { "Arena/Table: " }, "Arena");
    row("Arena", {}, "Arena");
    row("Match/New", { "Match/New: " }, "Menu"); // "Match" is no scene
    row("Nowhere/At/All", {}, "Menu");
    row("", {}, "Menu");
}

void MenuTest::routes()
{
    QFETCH(QString, address);
    QFETCH(QStringList, opened);
    QFETCH(QString, scene);
    Stage stage;
    auto& loading = stage.game.the<Loading>();
    auto& routes = stage.game.the<RouteManager>();
    loading.addScene("Menu", "Menu/MenuScene");
    loading.addScene("Arena", "Arena/Scene");
    loading.loadScene("Menu");
    loading.fadeOut();

    QStringList log;
    for (const char* place : { "Menu", "Menu/Shop", "Arena/Table", "Match/New" })
        routes.add(place, [&log, &loading, place](const QString& rest) {
            QVERIFY(!loading.scene().isEmpty()); // it has something to open in
            log << QString(place) + ": " + rest;
        });
    routes.open(address);
    stage.pass(2);
    QCOMPARE(log, opened);
    QCOMPARE(loading.sceneName(), scene);
}

void MenuTest::buttons()
{
    Stage stage;
    auto& hub = stage.game.the<MenuUIManager>();
    QSignalSpy opened(&stage.game.the<RouteManager>(), &RouteManager::opened);
    hub.offer(MenuUIManager::Play, 2, "Free");
    hub.offer(MenuUIManager::Play, 0, "Online");
    hub.press(MenuUIManager::Avatar);
    hub.press(MenuUIManager::Play);
    QCOMPARE(opened.size(), 1);
    QCOMPARE(opened[0][0], "Free");

    hub.back();
    QVERIFY(stage.game.the<DialogManager>().opened<DialogMessage>());
}

static void enterMenu(Game& game)
{
    game.the<Loading>().loadScene("Menu");
    game.the<Loading>().fadeOut();
    game.the<ArrivalSteps>().begin();
}

/** Loads for a second, and then shows a message until it is closed, if it is due. */
static Routine showIfDue(ArrivalSteps& steps, QStringList* due, QString name)
{
    if (!due->contains(name)) co_return;
    co_await seconds(1);
    co_await steps.untilFree();
    due->removeAll(name);
    co_await DialogMessage::show(steps.game(), { .message = name })->answer();
}

void MenuTest::stepsComeOneAfterAnother()
{
    Stage stage;
    installMenu(stage.game);
    auto& steps = stage.game.the<ArrivalSteps>();
    auto& dialogs = stage.game.the<DialogManager>();
    QStringList due { "calendar", "offer", "level" };
    steps.add(ArrivalStep::Calendar, [&] { return showIfDue(steps, &due, "calendar"); });
    steps.add(ArrivalStep::LevelUps, [&] { return showIfDue(steps, &due, "level"); });
    steps.add(ArrivalStep::Offer, [&] { return showIfDue(steps, &due, "offer"); });
    const auto next = [&] {
        dialogs.closeAll();
        stage.pass(5);
        const auto* shown = dialogs.opened<DialogMessage>();
        return shown ? shown->message : QString();
    };

    enterMenu(stage.game);
    QCOMPARE(next(), "level");
    QCOMPARE(next(), "offer");
    due << "level"; // the offer has paid experience
    steps.runAgain();
    QCOMPARE(next(), "level");

    dialogs.closeAll();
    stage.pass(0.8);
    stage.game.the<Loading>().loadScene("Menu"); // left while the calendar loads
    QCOMPARE(next(), "");
    QCOMPARE(due, QStringList("calendar"));
    enterMenu(stage.game);
    QCOMPARE(next(), "calendar");
    QCOMPARE(next(), "");
}

void MenuTest::whatNobodyAskedForWaitsForAQuietReturn()
{
    Stage stage;
    installMenu(stage.game);
    auto& steps = stage.game.the<ArrivalSteps>();
    auto& dialogs = stage.game.the<DialogManager>();
    QStringList due { "level", "offer", "calendar" };
    steps.add(ArrivalStep::LevelUps, [&] { return showIfDue(steps, &due, "level"); });
    steps.add(ArrivalStep::Offer, [&] { return showIfDue(steps, &due, "offer"); }, ArrivalSteps::Unasked);
    steps.add(ArrivalStep::Calendar, [&] { return showIfDue(steps, &due, "calendar"); });

    enterMenu(stage.game);
    for (const QStringList& left : { QStringList { "offer", "calendar" }, { "offer" }, { "offer" } }) {
        stage.pass(5);
        QCOMPARE(due, left);
        dialogs.closeAll();
        steps.runAgain(); // home data have come
    }
    stage.game.the<Loading>().loadScene("Menu");
    stage.pass(1);
    enterMenu(stage.game);
    DialogMessage::show(stage.game, { .message = "league" }); // which is there after every match
    for (const QStringList& left : { QStringList { "offer" }, {} }) {
        stage.pass(5);
        QCOMPARE(due, left);
        dialogs.closeAll();
    }
}

void MenuTest::pullToRefresh()
{
    Stage stage;
    auto& pull = stage.game.add(std::make_unique<PullToRefresh>());
    QSignalSpy refreshes(&pull, &PullToRefresh::refresh);
    const auto drag = [&](double furthest, double end) {
        pull.setDragging(true);
        pull.setPulled(furthest);
        const bool armed = pull.isArmed();
        pull.setPulled(end);
        pull.setDragging(false);
        return armed;
    };
    QVERIFY(!drag(60, 60));
    QVERIFY(drag(120, 50)); // thought better of it
    QVERIFY(refreshes.isEmpty() && !pull.isRefreshing());
    QVERIFY(drag(120, 120));
    QVERIFY(refreshes.size() == 1 && pull.isRefreshing());
    drag(120, 120);
    QCOMPARE(refreshes.size(), 1); // one at a time
    pull.endRefreshing();
    QVERIFY(!pull.isRefreshing());
}

void MenuTest::popups()
{
    Stage player;
    auto& game = player.game;
    UserRecord me;
    me.id = 7;
    game.the<UserData>().init(me, {});
    auto& content = game.the<ContentBundleManager>();
    const QString folder = player.folder.filePath("served");
    const auto put = [&](const QString& id, const QByteArray& popup) {
        const QString name = "popup_" + id;
        QDir().mkpath(folder + "/master/addressables/popups/" + name);
        QFile file(folder + "/master/addressables/popups/" + name + '/' + name + ".json");
        QVERIFY(file.open(QIODevice::WriteOnly) && file.write(popup) > 0);
    };
    put("broken", "?");
    put("news", R"({"message": "Look!", "buttons": [{"text": "ok", "url": "https://a.example/?page=1", "with_id": true}]})");
    put("trap", R"({"message": "Look!", "buttons": [{"text": "ok", "url": "file:///etc/passwd"}]})");
    LocalServer server({ player.folder.path(), folder, 0, 0, {} });
    QCOMPARE(server.start(), QString());
    game.the<ContentBundleData>().setRemoteUrl(QString("http://127.0.0.1:%1/content").arg(server.settings().httpPort));
    const auto loaded = content.startWork();
    QVERIFY(player.passUntil([&] { return !loaded.open(); }));
    installMenu(game);
    enterMenu(game);

    Browser browser;
    const auto next = [&]() -> Popup* {
        game.the<PopupManager>().popupListReceived({ "missing", "broken", "news", "trap" });
        game.the<ArrivalSteps>().runAgain();
        player.passUntil([&] { return game.the<DialogManager>().opened<Popup>(); }, 1000);
        return game.the<DialogManager>().opened<Popup>();
    };
    QVERIFY(!next()); // not before the first game
    game.the<Preferences>().set("rc_canbe_show", 1);
    game.the<Loading>().loadScene("Menu");
    QVERIFY(!next()); // nor under the closing curtain, where it would be used up unseen
    for (const char* id : { "news", "trap" }) { // one for each visit
        game.the<Loading>().loadScene("Menu");
        player.pass(1);
        enterMenu(game);
        Popup* popup = next();
        QVERIFY(popup);
        QCOMPARE(popup->popupId, id);
        popup->press(0);
        player.pass(1);
    }
    QCOMPARE(browser.opened, QList<QUrl>({ QUrl("https://a.example/?page=1&uid=7") }));
    QVERIFY(!next()); // each of them only once
}

void MenuTest::arrival()
{
    OnlineStage stage;
    int requests = 0;
    bool answers = false;
    stage.server->add(Handler("HomeData").always([&](Player&, const ServerObjectMap&) {
        ++requests;
        return answers ? std::optional(ServerObjectMap().put("error", "none")) : std::nullopt;
    }));
    installMenu(stage.game);
    stage.signIn();
    auto& loading = stage.game.the<Loading>();
    const auto enter = [&] {
        loading.loadScene("Menu");
        stage.pass(1);
        return std::unique_ptr<MenuArrival>(&stage.game.add(std::make_unique<MenuArrival>()));
    };

    auto silent = enter();
    stage.pass(3);
    QVERIFY(loading.isFaded());
    stage.pass(4);
    QVERIFY(!loading.isFaded()); // with what is known
    QVERIFY(stage.passUntil([&] { return requests > 1; }));
    silent.reset();

    answers = true;
    const auto last = stage.game.the<HomeData>().request();
    QVERIFY(stage.passUntil([&] { return !last.open(); }));
    const auto talking = enter();
    const double start = stage.game.clock().time();
    QVERIFY(stage.passUntil([&] { return !loading.isFaded(); }));
    QVERIFY(stage.game.clock().time() - start < 6);
}

void MenuTest::experienceThatIsNotCountedYetTakesNoneAway()
{
    Stage stage;
    auto& experience = *stage.game.the<UserResourceManager>().exp;
    experience.changeResource(30);
    const auto& bar = stage.game.add(std::make_unique<XPBar>());
    stage.pass(0.1);

    ResourceChange gained;
    gained.resource.name = "exp";
    gained.amount = 20;
    stage.game.the<MenuCurrencyAnimation>().invokeRewardClaimed({ gained });
    QCOMPARE(bar.currentXp(), 30);
    experience.changeResource(50);
    emit stage.game.the<HomeData>().received();
    QCOMPARE(bar.currentXp(), 30); // the rest is on its way
}

void MenuTest::newUsers_data()
{
    QTest::addColumn<bool>("onboarding");
    QTest::addColumn<QString>("name");
    QTest::addColumn<QString>("known");
    QTest::addColumn<bool>("isNew");
    QTest::newRow("new") << true << "Guest"
                         << "" << true;
    QTest::newRow("has a name") << true << "Mina"
                                << "" << false;
    QTest::newRow("has been taught") << true << "Guest"
                                     << "tutorial_dialog_shown" << false;
    QTest::newRow("is taught otherwise") << false << "Guest"
                                         << "" << false;
}

void MenuTest::newUsers()
{
    QFETCH(bool, onboarding);
    QFETCH(QString, name);
    QFETCH(QString, known);
    QFETCH(bool, isNew);
    Stage stage;
    auto& preferences = stage.game.the<Preferences>();
    UserRecord me;
    me.id = 7;
    me.name = name;
    stage.game.the<UserData>().init(me, {});
    stage.game.the<ServerVariables>().setData({ { "tutorial_new_onboarding", onboarding ? "1" : "0" } });
    if (!known.isEmpty()) preferences.set(known, 1);
    stage.game.add(std::make_unique<MenuArrival>());
    emit stage.game.the<HomeData>().received();
    QCOMPARE(preferences.has("new_user"), isNew);
}

QTEST_MAIN(MenuTest)
#include "menu_test.moc"
