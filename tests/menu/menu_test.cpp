#include "content/content_bundle_data.h"
#include "content/content_bundle_manager.h"
#include "data/database.h"
#include "data/server_variables.h"
#include "data/user_data.h"
#include "data/user_game_data.h"
#include "engine/preferences.h"
#include "kit/dialog_message.h"
#include "kit/menu_indicators_manager.h"
#include "kit/pull_to_refresh.h"
#include "kit/route_manager.h"
#include "link/home_data.h"
#include "menu/install_menu.h"
#include "menu/menu_arrival.h"
#include "menu/menu_ui_manager.h"
#include "menu/popup.h"
#include "menu/popup_manager.h"
#include "menu/running_games.h"
#include "server/core/configuration.h"
#include "support/message.h"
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
    void games();
    void invitations();
    void pullToRefresh();
    void popups();
    void arrival();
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

/** A player with the number 7. */
struct Seven : Stage {
    Seven()
    {
        UserRecord me;
        me.id = 7;
        game.the<UserData>().init(me, {});
        game.the<Database>().init<NormalGamesManager>(configuration());
    }

    /** A game in which each side has two categories. */
    static QString online(int id, const char* users, const char* scores, bool longAgo = false, const char* more = "")
    {
        const QStringList user = QString(users).split(' '), score = QString(scores).split(' ');
        return QString("{'id':%1,'normal_game_id':1,'user1':%2,'user2':%3,'score1':'%4','score2':'%5','last_played':%6%7}")
            .arg(id)
            .arg(user[0], user[1], score[0], score[1])
            .arg(longAgo ? 1000 : now)
            .arg(more);
    }

    void receive(const QStringList& online, const QString& others = {})
    {
        const QString list = "{'clock':%1,'normal_games':[%2]%3}";
        QVERIFY(game.the<UserGameData>().gameListReceived(message(list.arg(now).arg(online.join(','), others))));
    }

    static constexpr qint64 now = 1'700'000'000'000;
};

void MenuTest::games()
{
    Seven player;
    player.game.the<RouteManager>().add("Match/Resume/Normal", [](const QString&) {});
    auto& games = player.game.add(std::make_unique<RunningGames>());
    const char* const seen = ",'meta':'{\\\"ExpiredViewer\\\":7}'";
    player.receive(
        {
            Seven::online(1, "7 8", "5,-1 -1,-1"), // the opponent's turn
            Seven::online(2, "7 8", "-1,-1 -1,-1"),
            Seven::online(3, "8 7", "-1,-1 -1,-1"), // nobody has begun
            Seven::online(4, "8 7", "5,-1 -1,-1"),
            Seven::online(5, "7 8", "5,6 5,6"),
            Seven::online(6, "8 7", "5,6 5,6"), // seen by the player when it ended
            Seven::online(7, "7 8", "5,-1 -1,-1", true),
            Seven::online(8, "7 8", "5,-1 -1,-1", true, seen),
        },
        ",'free_deck_grid_games':[{'game_data_id':9,'created':1000,'last_played':0}]");

    QStringList rows;
    for (const UserGameItem& game : games.items())
        rows << QString("%1 %2%3").arg(game.id).arg(game.state, game.canOpen ? "" : " (closed)");
    QCOMPARE(rows, QStringList({ "9 continue (closed)", "2 continue", "4 continue", "5 view", "7 view", "1 waiting" }));
}

void MenuTest::invitations()
{
    Seven player;
    QStringList resumed;
    player.game.the<RouteManager>().add("Match/Resume/Normal", [&](const QString& id) { resumed << id; });
    auto& games = player.game.add(std::make_unique<RunningGames>());
    player.receive({ Seven::online(3, "8 7", "5,-1 -1,-1").replace("'normal_game_id':1", "'normal_game_id':2") });

    const auto answer = [&](int button) {
        games.open(0);
        player.pass(1);
        player.game.the<DialogManager>().opened<DialogMessage>()->press(button);
        player.pass(1);
        return resumed;
    };
    QCOMPARE(answer(0), QStringList());
    QCOMPARE(answer(2), QStringList("3"));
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
    Seven player;
    auto& game = player.game;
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
    game.the<Loading>().addScene("Menu", "Menu/MenuScene");
    game.the<Loading>().loadScene("Menu");

    Browser browser;
    const auto next = [&]() -> Popup* {
        game.the<PopupManager>().popupListReceived({ "missing", "broken", "news", "trap" });
        player.passUntil([&] { return game.the<DialogManager>().opened<Popup>(); }, 1000);
        return game.the<DialogManager>().opened<Popup>();
    };
    QVERIFY(!next()); // not before the first game
    game.the<Preferences>().set("rc_canbe_show", 1);
    for (const char* id : { "news", "trap" }) {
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
