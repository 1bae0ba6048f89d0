#include "data/user_data.h"
#include "server/hubs/stickers/owned_stickers.h"
#include "stickers/attachment.h"
#include "stickers/chat_stickers_manager.h"
#include "stickers/stickers_manager_dialog.h"
#include "support/walk.h"

WALK(stickersAreBoughtAndPicked)
{
    walk.start({ .language = Language::Local });
    walk.give("gem", 40 - walk.record().amount("gem"));
    QList<QPoint> sent;
    const auto open = [&] {
        StickersManagerDialog::show(
            walk.game(), [&](int pack, int index) { sent << QPoint(pack, index); }, ResourceSource::Shop);
    };
    open();
    const QPointer row = &walk.see("pack1");
    walk.picture("catalogue");
    walk.tap("pack3");
    walk.tap("buy pack");
    walk.see("no_gem");
    walk.back();
    walk.pass(1);
    walk.back(); // leaves the pack, not the picker
    walk.tap("pack2");
    walk.tap("buy pack");
    walk.tap("yes");
    walk.tap("sticker3");
    walk.tap("sticker4");
    walk.see("repeat_message");
    QCOMPARE(sent, { QPoint(2, 3) });
    QVERIFY(row); // a change of the packs keeps the catalogue's place
    QCOMPARE(walk.the<UserData>().gem(), 0);

    walk.record().save(OwnedStickers { { 9, 2 } }); // the first has been withdrawn
    walk.restart();
    walk.clearTheWay();
    open();
    walk.see("sticker7");
    walk.picture("pack");

    walk.give("gem", 40);
    walk.the<ChatStickersManager>().setData(std::vector<int>()); // as before the home data have come
    walk.tap("catalogue");
    walk.tap("pack2");
    walk.tap("buy pack");
    walk.tap("yes");
    walk.see("sticker3");
    QCOMPARE(walk.the<UserData>().gem(), 40);
}

WALK(onlyOwnedMastersCanBeAttached)
{
    walk.start();
    const auto unlock = [&](int master) {
        walk.record().grant({ "diceMaster", master });
        walk.the<UserData>().unlockDiceMaster(master);
    };
    unlock(5);
    int sent = -1;
    walk.server().situations.lost = QStringList { "GetDiceMasters" };
    Attachment::show(walk.game(), [&](int master) { sent = master; });
    walk.see("no_answer");
    walk.picture("lost");
    walk.server().situations.lost.clear();
    walk.tap("retry");
    walk.tap("master5");
    QCOMPARE(sent, 5);
    QVERIFY(!walk.find("master4"));
    unlock(12);
    walk.see("master12");
    walk.picture("masters");
}
