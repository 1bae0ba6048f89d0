#include "link/realtime_server_manager.h"
#include "server/hubs/chat/said.h"
#include "support/least_replies.h"
#include "support/sight.h"

#include <QQuickItem>
#include <QQuickWindow>

static void joinTheClub(Walk& walk)
{
    walk.tap("socialButton");
    walk.see("member51");
    walk.picture("door");
    walk.tap("joinClub");
    walk.see("agree");
    walk.tap("close"); // refusing leads back
    walk.tap("joinClub");
    walk.tap("agree");
    walk.see("sender");
}

static void holdDown(Walk& walk, const QString& name)
{
    const QQuickItem& item = walk.see(name);
    const QPoint place = Sight::middleOf(item).toPoint();
    QTest::mousePress(item.window(), Qt::LeftButton, {}, place);
    walk.pass(1.2);
    QTest::mouseRelease(item.window(), Qt::LeftButton, {}, place);
}

WALK(theClubTalksAndReports)
{
    walk.start({ .language = Language::Local, .height = 1920, .veteran = true });
    joinTheClub(walk);
    walk.type("draft", "سلام <b>all</b>");
    walk.tap("send");
    walk.see("delivered");
    walk.tap("pickSticker");
    walk.tap("sticker2");
    walk.pass(1);
    walk.tap("sticker3"); // the picker has stayed
    walk.until([&] { return walk.find("sentSticker"); });
    walk.picture("stickers");
    walk.tap("stickers > close");
    walk.tap("pickMaster");
    walk.see("master1");
    walk.picture("masters");
    walk.tap("master1");
    walk.tap("attachment > close");
    walk.see("sentMaster");
    walk.pass(4);
    walk.picture("talk");

    int reports = 0;
    const QObject listening;
    QObject::connect(&walk.the<RealtimeServerManager>(), &RealtimeServerManager::extensionResponse, &listening,
        [&](const QString& name) { reports += name == "CLUB_ReportMessage"; });
    const Said rude { 52, "message", "You roll like a snail", walk.server().now() };
    walk.record().push("CLUB_Message", ServerObjectMap().put("chat_data", write(rude)));
    for (int times = 0; times < 2; ++times) {
        walk.pass(0.8);
        holdDown(walk, rude.message);
        walk.tap("yes");
    }
    walk.tap("members");
    QCOMPARE(reports, 1);
    walk.tap("leaveClub");
    walk.tap("yes");
    walk.see("joinClub");
}

WALK(theListStaysPutWhileOlderLinesAreRead)
{
    walk.start({ .veteran = true });
    joinTheClub(walk);
    const auto hear = [&](int number) {
        const Said said { 52, "message", QString("line %1").arg(number), walk.server().now() };
        walk.record().push("CLUB_Message", ServerObjectMap().put("chat_data", write(said)));
    };
    for (int number = 0; number < 30; ++number)
        hear(number);
    walk.pass(1);
    QVERIFY(walk.sees("line 29"));
    walk.drag("line 25", { 0, 500 });
    walk.pass(4);

    QString read;
    for (int number = 0; number < 30 && read.isEmpty(); ++number)
        if (walk.sees(QString("line %1").arg(number))) read = QString("line %1").arg(number);
    const QPointF place = Sight::middleOf(*walk.find(read));
    hear(30);
    walk.pass(1);
    QCOMPARE(Sight::middleOf(*walk.find(read)), place);
    QVERIFY(!walk.sees("line 30"));

    walk.type("draft", "mine");
    walk.tap("send");
    walk.pass(1);
    QVERIFY(walk.sees("mine"));

    walk.tap("pickSticker");
    walk.see("stickers > close");
    walk.record().push("CLUB_UserLeft", ServerObjectMap().put("user_id", walk.record().id()).put("reason", "Disconnect"));
    walk.gone("stickers"); // nobody is left to take one
    walk.see("joinClub");
}
LEAST_REPLIES(theListStaysPutWhileOlderLinesAreRead, { "CLUB_Join", { "has_golden_avatar", "dice_cover" } },
    { "CLUB_Message", { "type" } });
