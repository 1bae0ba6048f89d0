#include "pages/web_view_dialog.h"
#include "support/walk.h"

#include <QSignalSpy>

WALK(anEventOpensItsPage)
{
    walk.start({ .language = Language::Arabic });
    QSignalSpy back(&walk.the<ExternalLiveOps>(), &ExternalLiveOps::webDialogClosed);
    walk.see("externalEvent");
    walk.picture("icon");
    walk.tap("externalEvent");
    walk.seeInRealTime("page");
    QTest::qWait(500); // for its first picture
    walk.picture("page");
    walk.tap("web > close");
    walk.see("menu");
    QCOMPARE(back.size(), 1);
}
