#include "pages/web_view_dialog.h"
#include "support/walk.h"

#include <QQuickItem>
#include <QQuickWindow>
#include <QSignalSpy>

WALK(anEventOpensItsPage)
{
    walk.start({ .language = Language::Arabic });
    QSignalSpy back(&walk.the<ExternalLiveOps>(), &ExternalLiveOps::webDialogClosed);
    walk.see("externalEvent");
    walk.picture("icon");
    walk.tap("externalEvent");
    walk.seeInRealTime("page");
    for (int frame = 0; frame < 8; ++frame) { // the engine draws only while the window does
        walk.see("page").window()->grabWindow();
        QTest::qWait(100);
    }
    walk.picture("page");
    walk.tap("web > close");
    walk.see("menu");
    QCOMPARE(back.size(), 1);
}
