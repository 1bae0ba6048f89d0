#include "support/walk.h"

WALK(theBlogCountsWhatIsNew)
{
    walk.start({ .veteran = true });
    walk.see("blog > 3");
    walk.tap("blog");
    QVERIFY(walk.openedLinks().value(0).startsWith("https://brisundal.example/English/blog"));
    walk.gone("blog > 3");
    walk.restart(24 * 30);
    walk.clearTheWay();
    walk.see("blog > +9");
}

WALK(anAdvertisementTakesTheBlogsPlace)
{
    walk.server().options.set("menu-ad");
    walk.start();
    walk.tap("menuAd");
    walk.picture("home");
    QCOMPARE(walk.openedLinks(), QStringList { "https://brisundal.example/dice" });
    QVERIFY(!walk.find("blog"));
}
