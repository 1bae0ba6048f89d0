/*
 * Walks from the menu to the blog and checks the badge with the number of new posts, also when the
 * server garbles that number, and that an advertisement can stand where the blog button was.
 */
#include "blog/blog_button_controller.h"
#include "support/walk.h"

WALK(theBlogCountsWhatIsNew)
{
    walk.start({ .veteran = true });
    walk.see("blog > 3");
    walk.tap("blog");
    QVERIFY(walk.openedLinks().value(0).endsWith("/blog?language=English"));
    walk.gone("blog > 3");

    walk.server().situations.garbled << "/blog/new_posts";
    walk.restart();
    walk.clearTheWay();
    walk.tap("blog"); // how many there are isn't known
    walk.server().situations.garbled.clear();
    walk.restart(24 * 30);
    walk.clearTheWay();
    walk.see("blog > +9");

    // A second button, clicked before it has any count, must keep an empty badge, and the click
    // must still clear "+9" after the restart.
    auto& button = walk.game().add(std::make_unique<BlogButtonController>());
    button.onClick(); // before the posts are counted
    walk.pass(1);
    QCOMPARE(button.badge(), "");
    walk.restart();
    walk.clearTheWay();
    walk.see("blog");
    QVERIFY(!walk.find("blog > +9"));
}

WALK(anAdvertisementTakesTheBlogsPlace)
{
    walk.server().options.set("menu-ad");
    walk.start();
    walk.tap("menuAd");
    walk.picture("home");
    QVERIFY(walk.openedLinks().value(0).endsWith("/event?language=English"));
    QVERIFY(!walk.find("blog"));
}
