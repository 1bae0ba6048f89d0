#include "data/resource_holdings.h"
#include "data/user_data.h"
#include "kit/dialog_message.h"
#include "link/realtime_server_manager.h"
#include "rewards/menu_currency_animation.h"
#include "support/walk.h"

#include <QQuickItem>

WALK(theMenuWearsItsDownloadedBackground)
{
    walk.start();
    const QQuickItem* background = walk.find("menu background");
    QVERIFY(background && background->property("source").toUrl().isLocalFile());
    walk.until([&] { return background->implicitWidth() > 0; }); // it has loaded
}

WALK(whatIsSpentBeforeItHasFlownLeavesNoDebt)
{
    walk.start();
    const QQuickItem& counter = walk.see("moreGems");
    auto* box = DialogMessage::show(walk.game(), { .message = "no_answer" }); // nothing flies under it
    walk.the<UserData>().setGem(20);
    ResourceChange gained;
    gained.resource = walk.the<UserResourceManager>().gem->resource();
    gained.amount = 50;
    walk.the<MenuCurrencyAnimation>().invokeRewardClaimed({ gained });
    walk.pass(1);
    QCOMPARE(counter.property("amount").toInt(), 0);
    box->press(0);
    walk.until([&] { return counter.property("amount").toInt() == 20; });
}

WALK(waitingIsShown)
{
    walk.start();
    walk.server().situations.lost = { "NORMAL_FindMatch" };
    walk.tap("newGame");
    walk.tap("playOnline");
    walk.pass(3);
    QVERIFY(walk.find("curtain spinner"));
    walk.picture("curtain");

    walk.server().situations.lost.clear();
    walk.tap("newGame"); // the game has started again
    walk.tap("playOnline");
    walk.see("roll");
    emit walk.the<RealtimeServerManager>().connectionRetry();
    walk.until([&] { return walk.find("reconnecting"); });
    walk.picture("reconnecting");
    const auto place = [](const QQuickItem* item) { return item->mapRectToScene(item->boundingRect()); };
    QVERIFY(place(walk.find("roll")).bottom() < place(walk.find("reconnecting")).top());
}
