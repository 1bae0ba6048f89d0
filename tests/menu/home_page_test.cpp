#include "data/server_clock.h"
#include "kit/loading.h"
#include "menu/install_menu.h"
#include "menu/menu_banners_controller.h"
#include "menu/menu_slots.h"
#include "menu/running_games.h"
#include "support/view_stage.h"

#include <QQuickItem>
#include <QTest>

/** The home page with what a test registers, as a feature would. */
struct HomeStage : ViewStage {
    explicit HomeStage(Language language = Language::English)
        : ViewStage(language)
    {
        installMenu(game);
        game.the<Loading>().loadScene("Menu");
    }

    void open()
    {
        QFile page(folder.filePath("Page.qml"));
        QVERIFY(page.open(QIODevice::WriteOnly) && page.write("import Brisundal.Menu\nHomePage { }") > 0);
        page.close();
        QVERIFY(show(page.fileName()));
        settle();
    }
    void settle(double seconds = 1)
    {
        pass(seconds, 0.1);
        view.grabWindow(); // lays it out
    }
    double middleOf(const QString& name) { return find(name)->mapToScene(find(name)->boundingRect().center()).x(); }
};

class HomePageTest : public QObject {
    Q_OBJECT

private slots:
    void railsKeepOrderAndTakeTurns()
    {
        HomeStage stage;
        auto& places = stage.game.the<ViewSlots>();
        places.add(MenuSlot::leftRail, 30, "Menu/RailIcon", { { "objectName", "last" } });
        places.add(MenuSlot::leftRail, 20, "Menu/RailIcon", { { "visible", false } });
        places.add(MenuSlot::leftRail, 10, "Menu/RailIcon", { { "objectName", "first" } });
        stage.open();
        QCOMPARE(stage.find("first")->y(), 0);
        QVERIFY(stage.find("last")->y() >= 150 && stage.find("last")->y() < 300);

        const auto moves = [&](const char* name) {
            return std::ranges::any_of(
                stage.find(name)->findChildren<QQuickItem*>(), [](QQuickItem* part) { return part->rotation() != 0; });
        };
        QSet<int> seen;
        for (int frame = 0; frame < 100; ++frame) {
            stage.pass(0.1, 0.1);
            seen << moves("first") + 2 * moves("last");
        }
        QCOMPARE(seen, QSet<int>({ 0, 1, 2 }));
    }

    void theCarouselKeepsItsBanner()
    {
        HomeStage stage;
        auto& carousel = stage.game.the<MenuCarousel>();
        QStringList keys { "a", "b", "c" };
        carousel.add(10, [&] {
            std::vector<CarouselBanner> banners;
            for (const QString& key : keys)
                banners.push_back({ key, "Menu/BannerCard", { { "objectName", key } } });
            return banners;
        });
        carousel.refresh();
        stage.open();
        QVERIFY(carousel.moveTo("c"));
        stage.settle(0.7);
        QCOMPARE(qRound(stage.middleOf("c")), 540);

        keys.removeFirst();
        carousel.refresh();
        stage.settle(0.7);
        QCOMPARE(carousel.selectedKey(), "c");
        QCOMPARE(qRound(stage.middleOf("c")), 540);
        stage.settle(2); // and round it goes
        QCOMPARE(carousel.selectedKey(), "b");
        QCOMPARE(qRound(stage.middleOf("b")), 540);
    }

    void featuresHaveTheBannersThatTheServerLists()
    {
        Stage stage;
        auto& banners = stage.game.the<MenuBannersController>();
        for (const QString kind : { "Piggy", "Offer", "Club" })
            banners.addKind(kind, [kind] { return CarouselBanner { kind, "Menu/BannerCard" }; });
        banners.setData({ { 1, "Offer" }, { 2, "Unknown" }, { 3, "Club", 1, 101 }, { 4, "Piggy" } });
        QStringList keys;
        for (const CarouselBanner& banner : banners.featureBanners())
            keys << banner.key;
        QCOMPARE(keys, QStringList({ "Offer", "Piggy" }));
    }

    void theGamesStayWhereTheyAreAndTick()
    {
        HomeStage stage;
        auto& games = stage.game.the<RunningGames>();
        size_t count = 12;
        const qint64 start = games.now();
        games.add(GameCardOrder::Online, [&] { return std::vector(count, UserGameItem { .lastMove = start }); });
        games.fillGamesList();
        stage.open();
        QQuickItem* list = stage.find("games");
        list->setProperty("contentX", 900);
        for (const size_t changed : { 12u, 13u, 11u }) {
            count = changed;
            games.fillGamesList();
            stage.settle();
            QCOMPARE(list->property("contentX").toInt(), 900);
        }
        const QString before = stage.find("since")->property("text").toString();
        stage.game.the<ServerClock>().setServerClock(start + 300'000);
        stage.settle(1.2);
        QVERIFY(stage.find("since")->property("text") != before);
    }

    void theGamesWaitForTwoFingers()
    {
        HomeStage stage;
        std::vector<UserGameItem> shown { { .id = 1 }, { .id = 2 } };
        int opened = 0;
        auto& games = stage.game.the<RunningGames>();
        games.add(GameCardOrder::Online, [&] {
            for (UserGameItem& item : shown)
                item.open = [&opened, id = item.id] { opened = id; };
            return shown;
        });
        games.fillGamesList();
        stage.open();
        const QPoint first = stage.find("game")->mapToScene({ 100, 100 }).toPoint();
        const QPoint second = first + QPoint(int(stage.find("game")->width()), 0);
        QPointingDevice* screen = QTest::createTouchDevice();
        QTest::touchEvent(&stage.view, screen).press(0, first);
        stage.pass(0.1);
        QTest::touchEvent(&stage.view, screen).stationary(0).press(1, second);
        stage.pass(0.1);
        QTest::touchEvent(&stage.view, screen).stationary(0).release(1, second);
        QCOMPARE(opened, 2);
        std::ranges::reverse(shown);
        games.refill();
        stage.pass(0.1);
        QTest::touchEvent(&stage.view, screen).release(0, first);
        QCOMPARE(opened, 1);
    }

    void thePressedGameOpens()
    {
        HomeStage stage;
        UserGameItem shown { .id = 1, .opponent = { .name = "…" } };
        int kindShown = GameCardOrder::Online, opened = 0;
        auto& games = stage.game.the<RunningGames>();
        for (const int kind : { GameCardOrder::Online, GameCardOrder::DiceMaster })
            games.add(kind, [&, kind] {
                shown.open = [&opened, kind, id = shown.id] { opened = kind + id; };
                return std::vector(kind == kindShown, shown);
            });
        games.fillGamesList();
        stage.open();
        const QPoint card = stage.find("game")->mapToScene({ 100, 100 }).toPoint();
        const auto tapWhile = [&](const std::function<void()>& changes) {
            opened = 0;
            QTest::mousePress(&stage.view, Qt::LeftButton, {}, card);
            changes();
            games.refill();
            stage.pass(0.1);
            QTest::mouseRelease(&stage.view, Qt::LeftButton, {}, card);
            stage.pass(0.1);
            return opened;
        };
        QCOMPARE(tapWhile([&] { shown.opponent.name = "Emre"; }), GameCardOrder::Online + 1);
        QCOMPARE(tapWhile([&] { shown.id = 2; }), GameCardOrder::Online + 1);
        QCOMPARE(tapWhile([] { }), 0); // meant for the one that was there
        stage.pass(1);
        QCOMPARE(tapWhile([&] { kindShown = GameCardOrder::DiceMaster; }), GameCardOrder::Online + 2);
        QCOMPARE(games.items()[0].order, GameCardOrder::DiceMaster);
        stage.pass(1);

        opened = 0;
        const int thumb = 0, finger = 1;
        QPointingDevice* screen = QTest::createTouchDevice();
        QTest::touchEvent(&stage.view, screen).press(thumb, { 5, 5 }); // and there it rests
        shown.id = 3;
        games.refill();
        stage.pass(0.9);
        QTest::touchEvent(&stage.view, screen).stationary(thumb).press(finger, card);
        stage.pass(0.3);
        QTest::touchEvent(&stage.view, screen).stationary(thumb).release(finger, card);
        QCOMPARE(opened, GameCardOrder::DiceMaster + 3);
        QTest::touchEvent(&stage.view, screen).release(thumb, { 5, 5 });

        stage.pass(1);
        opened = 0;
        QTest::mousePress(&stage.view, Qt::LeftButton, {}, card);
        shown.id = 4;
        games.refill();
        for (const QPoint& place : { card + QPoint(0, 300), card }) { // it slips off the card for a moment
            QTest::mouseMove(&stage.view, place);
            stage.pass(0.1);
        }
        QTest::mouseRelease(&stage.view, Qt::LeftButton, {}, card);
        QCOMPARE(opened, GameCardOrder::DiceMaster + 3);
    }
};

QTEST_MAIN(HomePageTest)
#include "home_page_test.moc"
