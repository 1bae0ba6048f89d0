#include "data/user_data.h"
#include "kit/dialog_manager.h"
#include "kit/route_manager.h"
#include "link/credentials.h"
#include "pages/web_view_dialog.h"
#include "referral/referee_banner.h"
#include "server/core/http_service.h"
#include "studio/velmora_coins.h"
#include "studio/velmora_platform_manager.h"
#include "studio/web_view_panel.h"
#include "support/log_ear.h"
#include "support/second_player.h"
#include "support/walk.h"

#include <QQmlExpression>
#include <QQuickItem>
#include <QQuickWindow>
#include <QSignalSpy>
#include <QUrlQuery>

/** Runs a script in the page that shows, as its own buttons would. */
static void runInPage(Walk& walk, const QString& script)
{
    QQuickItem* body = walk.seeInRealTime("page").childItems().first();
    QQuickItem* browser = body->childItems().first();
    QQmlExpression(qmlContext(browser), browser, "runJavaScript(`" + script + "`)").evaluate();
}

/** A browser keeps its own time. */
static void waitForBrowser(Walk& walk, const std::function<bool()>& holds, Walk::Line line = Walk::Line::current())
{
    for (const QDeadlineTimer latest(40'000); !holds() && !latest.hasExpired(); walk.pass(0.02))
        QTest::qWait(20);
    walk.check(holds(), "The page hasn't done it", line);
}

static const QQuickItem* partOf(Walk& walk, const QString& view, const std::function<bool(const QQuickItem*)>& holds)
{
    const QList<QQuickItem*> parts = walk.found(view).findChildren<QQuickItem*>();
    const auto found = std::ranges::find_if(parts, holds);
    return found == parts.end() ? nullptr : *found;
}

static bool hasBrowser(Walk& walk, const QString& view)
{
    return partOf(walk, view, [](const QQuickItem* item) { return item->inherits("QQuickWebEngineView"); });
}

/** A browser's start holds everything up, so before it the player must see that a page is coming. */
static bool waitsInSightBeforeItsBrowserStarts(Walk& walk, const QString& view)
{
    const auto placeOfSign = [&] {
        const auto* sign = partOf(walk, view, [](const QQuickItem* item) { return item->property("name") == "spinner"; });
        return sign->mapToScene(sign->boundingRect().center()).toPoint();
    };
    QPoint seen;
    for (; !hasBrowser(walk, view); walk.pass(0.04))
        seen = placeOfSign();
    return seen == placeOfSign();
}

static void pictureOfPage(Walk& walk, const QString& title)
{
    for (int looks = 0; looks < 5; ++looks) {
        walk.seeInRealTime("page").window()->grabWindow();
        QTest::qWait(60);
    }
    walk.picture(title);
}

WALK(aPlatformPageSignsInAndAForeignOneCannot)
{
    walk.start();
    const LogEar log;
    const int veteran = walk.server().store().createAccount("another phone")->id;
    walk.server().makeVeteran(veteran);
    walk.tap("options");
    walk.picture("rows");
    walk.tap("platform_account");
    pictureOfPage(walk, "profile");
    const auto& panel = *walk.the<DialogManager>().opened<WebViewPanel>();
    const QString token = QUrlQuery(panel.page).queryItemValue("linkedToken");

    // The same server under another name is another origin
    const QString signIn = "who.value = 'veteran'; secret.value = 'veteran'; signIn.click()";
    QQuickItem* body = walk.see("page").childItems().first();
    QSignalSpy loaded(body, SIGNAL(loaded(QUrl)));
    runInPage(walk,
        "document.body.appendChild(document.createElement('iframe')).src = location.href.replace('127.0.0.1', 'localhost')");
    waitForBrowser(walk, [&] { return !log.heardOf({ "A foreign frame is kept out" }).isEmpty(); });
    runInPage(walk, "location = location.href.replace('127.0.0.1', 'localhost')");
    waitForBrowser(walk, [&] { return !loaded.isEmpty(); });
    runInPage(walk, signIn);
    waitForBrowser(walk, [&] { return !log.heardOf({ "Call from WebView: login" }).isEmpty(); });
    walk.pass(2);
    QVERIFY(!walk.the<VelmoraPlatformManager>().isLinkedToAccount());
    walk.tap("platform > close");
    walk.gone("platform");

    walk.the<RouteManager>().open("Studio/Link");
    walk.picture("the offer to link");
    walk.tap("clan_request_link_account_yes_button");
    runInPage(walk, signIn);
    waitForBrowser(walk, [&] { return !walk.find("platform"); });
    walk.until([&] { return walk.the<UserData>().userID() == veteran; });
    walk.clearTheWay();
    QVERIFY(walk.the<VelmoraPlatformManager>().isLinkedToAccount());
    QCOMPARE(log.heardOf({ token, walk.the<Credentials>().password() }), QStringList());
}

WALK(whoLinksTheGameToThePlatformStaysThatPlayer)
{
    walk.start();
    const int me = walk.the<UserData>().userID();
    walk.tap("options");
    walk.tap("platform_account");
    runInPage(walk, "who.value = 'mina'; secret.value = 'secret'; link.click()");
    waitForBrowser(walk, [&] { return !walk.find("platform"); });
    walk.until([&] { return walk.the<VelmoraPlatformManager>().isLinkedToAccount(); });
    QCOMPARE(walk.the<UserData>().userID(), me);
}

WALK(coinsCollectedOnThePlatformArriveInTheGame)
{
    walk.start({ .veteran = true });
    const int coins = walk.the<VelmoraCoins>().holder->amount();
    walk.tap("options");
    QCOMPARE(walk.see("platform_referral").property("count"), 2);
    for (const bool staysForTheGift : { false, true }) { // new accounts alone earn nothing
        SecondPlayer guest(walk);
        guest.game.the<RefereeBanner>().sendClicked(QString::number(walk.record().id()));
        walk.pass(1);
        if (staysForTheGift) guest.game.the<RefereeBanner>().claimClicked();
        walk.pass(1);
    }
    walk.tap("platform_referral");
    pictureOfPage(walk, "referral");
    QSignalSpy loaded(walk.see("page").childItems().first(), SIGNAL(loaded(QUrl)));
    runInPage(walk, "collect.click()");
    waitForBrowser(walk, [&] { return !loaded.isEmpty(); });
    runInPage(walk, "leave.click()");
    waitForBrowser(walk, [&] { return !walk.find("platform"); });
    QCOMPARE(walk.the<VelmoraCoins>().holder->amount(), coins + 150);
    walk.tap("options");
    QCOMPARE(walk.see("platform_referral").property("count"), 0);
    walk.back();

    walk.picture("home");
    walk.tap("coins");
    pictureOfPage(walk, "shop");
    walk.tap("page"); // now it has the keys
    walk.back();
    walk.gone("platform");
}

WALK(aPageThatRefusesThePlayerSaysWhy)
{
    walk.start();
    walk.the<VelmoraPlatformManager>().initialize("expired", false, false);
    walk.tap("coins");
    pictureOfPage(walk, "refused");
    walk.tap("platform > close");
    walk.gone("platform");
}

WALK(aSiteInTroubleCanBeTriedAgain)
{
    walk.start();
    bool well = false;
    walk.server().http().page("/ailing", [&](const QHttpServerRequest&) {
        const auto status = well ? QHttpServerResponder::StatusCode::Ok : QHttpServerResponder::StatusCode::BadGateway;
        return QHttpServerResponse(
            "text/html", "<html onclick='alert(`Unseen`)' style='height: 100%'>A gateway speaks", status);
    });
    const QUrl address(QStringLiteral("http://127.0.0.1:%1/ailing").arg(walk.server().settings().httpPort));
    const std::pair<QString, std::function<void()>> views[] = {
        { "web", [&] { WebViewDialog::show(walk.game(), address.toString(), "support"); } },
        { "platform",
            [&] {
                walk.the<DialogManager>().spawn<WebViewPanel>(
                    DialogShowOption::OnTop, [&](WebViewPanel& panel) { panel.page = address; });
            } },
    };
    for (const auto& [view, open] : views) {
        well = false;
        open();
        walk.until([&] { return walk.find(view); });
        QVERIFY(view == "web" ? waitsInSightBeforeItsBrowserStarts(walk, view) : hasBrowser(walk, view)); // it runs by then
        walk.seeInRealTime("retry");
        walk.picture(view);
        QTest::mouseClick(walk.see("retry").window(), Qt::LeftButton, {}, { 200, 1500 }); // beside it, on the hidden page
        for (int looks = 0; looks < 10; ++looks, walk.pass(0.02))
            QTest::qWait(20);
        QVERIFY(!walk.find("ok"));
        well = true;
        walk.tap("retry");
        const QPointer<QQuickItem> page = walk.seeInRealTime("page").childItems().first();
        walk.back();
        for (; page; walk.pass(0.02))
            QVERIFY(qmlEngine(page)); // Qt 6.4 crashes when a page goes on without one
        walk.gone(view);
    }
}

WALK(aPageAsksInTheGamesOwnBox)
{
    walk.start({ .language = Language::Arabic });
    const LogEar log;
    walk.tap("coins");
    pictureOfPage(walk, "shop");
    const QString question = "tell(confirm('Delete <b>this</b> address?') ? 'deleted' : 'kept')";
    runInPage(walk, question);
    walk.seeInRealTime("ok");
    walk.picture("asked");
    walk.tap("ok");
    waitForBrowser(walk, [&] { return !log.heardOf({ "WebView: deleted" }).isEmpty(); });
    runInPage(walk, question);
    walk.seeInRealTime("ok");
    walk.back();
    waitForBrowser(walk, [&] { return !log.heardOf({ "WebView: kept" }).isEmpty(); });
    runInPage(walk, "tell('Hello ' + prompt('shop', 'nobody'))");
    walk.seeInRealTime("typed");
    QCOMPARE(walk.see("message").property("text"), "shop"); // the page's word, not the game's text of that name
    walk.type("typed", "Zar");
    walk.picture("asked for a name");
    walk.tap("ok");
    waitForBrowser(walk, [&] { return !log.heardOf({ "WebView: Hello Zar" }).isEmpty(); });
    runInPage(walk, question);
    walk.seeInRealTime("ok");
    walk.the<DialogManager>().closeAll();
    walk.gone("ok");

    walk.tap("coins");
    runInPage(walk, "for (;;) alert('You have won!')");
    for (int times = 0; times < 2; ++times) {
        walk.seeInRealTime("ok");
        walk.tap("ok");
    }
    walk.seeInRealTime("exit");
    walk.picture("asked on and on");
    walk.tap("exit");
    walk.gone("platform");
    walk.see("menu");
}

WALK(aPageMayBeLeftThatWouldHoldThePlayer)
{
    walk.start();
    walk.tap("coins");
    walk.seeInRealTime("page");
    walk.tap("page"); // only a touched page may ask to stay
    QSignalSpy loaded(walk.see("page").childItems().first(), SIGNAL(loaded(QUrl)));
    runInPage(walk, "onbeforeunload = (event) => event.preventDefault(); location.reload()");
    waitForBrowser(walk, [&] { return !loaded.isEmpty(); });
}
