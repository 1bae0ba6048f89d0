/*
 * Drives a LiveopsObjectHolder through two rounds of setting and resetting its key, and checks
 * that the object it loads and its own child item take each other's place.
 */
#include "support/walk.h"

#include <QQmlComponent>
#include <QQmlEngine>
#include <QQuickItem>

WALK(liveopsDressAPlaceAndLeaveIt)
{
    walk.start();
    QQuickItem& menu = walk.see("menu");
    QQmlComponent source(qmlEngine(&menu));
    source.setData("import QtQuick; import Brisundal.Content;"
                   "LiveopsObjectHolder { width: 400; height: 400; Item { objectName: 'undressed' }"
                   "onLoaded: (object) => object.objectName = 'dressed' }",
        {});
    const std::unique_ptr<QQuickItem> holder(qobject_cast<QQuickItem*>(source.create()));
    walk.check(bool(holder), source.errorString());
    holder->setParentItem(&menu);

    for (int times = 0; times < 2; ++times) {
        holder->setProperty("key", "golden_nights");
        walk.until([&] { return walk.find("dressed"); });
        QVERIFY(!walk.find("undressed") && !walk.found("dressed").property("source").toUrl().isEmpty());
        // No wait follows this time: the swap back must be done when setProperty() returns, while
        // loading is polled for.
        holder->setProperty("key", "");
        QVERIFY(walk.find("undressed") && !walk.find("dressed"));
    }
}
