#include "data/user_data.h"
#include "kit/route_manager.h"
#include "support/least_replies.h"

#include <QQuickItem>

static void rename(Walk& walk, const QString& name)
{
    walk.type("newName", name);
    walk.tap("naming > ok");
}

WALK(aPlayerTakesAName)
{
    walk.start({ .language = Language::Local });
    walk.tap("avatar");
    walk.tap("rename");
    rename(walk, "77");
    walk.see("invalid_format");
    walk.back();
    rename(walk, "Admin");
    walk.see("inappropriate_name");
    walk.back();
    walk.tap("rename");
    walk.server().situations.lost = QStringList { "SetName" };
    rename(walk, "نیلوفر");
    walk.see("no_answer");
    walk.tap("ok");
    walk.server().situations.lost.clear();
    walk.tap("rename");
    rename(walk, "نیلوفر");
    walk.see("profile > نیلوفر");
    walk.picture("profile");
    QCOMPARE(walk.record().profile().get<QString>("name"), "نیلوفر");
}

WALK(aHairstyleIsBoughtAndWorn)
{
    walk.start({ .height = 1920 });
    walk.tap("avatar");
    walk.tap("customize");
    walk.tap("hair");
    walk.tap("part34"); // for a higher level
    walk.tap("ok");
    walk.tap("part30");
    walk.picture("trying on");
    walk.tap("wear");
    walk.see("yes");
    walk.picture("price");
    walk.tap("yes");
    walk.gone("wear");
    QCOMPARE(walk.the<UserData>().gem(), 35);
    QCOMPARE(walk.record().amount("gem"), 35);

    walk.clearTheWay();
    walk.picture("header");
    walk.the<RouteManager>().open("Match/New");
    walk.see("roll");
    walk.picture("match");
    QVERIFY(walk.the<UserData>().playerAvatar().layers().contains("avatar/hair_8"));
}

WALK(aHairstyleIsOwnedThoughItsAnswerWasLost)
{
    walk.start();
    walk.tap("avatar");
    walk.tap("customize");
    walk.tap("hair");
    walk.tap("part30");
    walk.server().situations.lost = { "SetAvatarPart" };
    walk.tap("wear");
    walk.tap("yes");
    walk.tap("ok");
    walk.server().situations.lost.clear();
    walk.see("select_avatar"); // and no price any more
    walk.tap("wear");
    walk.gone("wear");
    QCOMPARE(walk.record().amount("gem"), 35);
}

WALK(anOpponentIsLookedAtAndChallenged)
{
    walk.start();
    walk.the<RouteManager>().open("Profile/56");
    walk.tap("collectionTab");
    walk.picture("collection");
    for (const auto& [shelf, tile] : { std::pair { "shelf0", "cover3" }, { "shelf1", "master4" }, { "shelf2", "album1" } }) {
        walk.tap(shelf);
        walk.until([&] { return walk.find(tile); });
        walk.picture(shelf);
        walk.tap("collectibles > close");
    }
    walk.tap("challenge");
    walk.tap("roll");
    walk.tap("match > opponent");
    walk.see("profile > Parisa");
    walk.picture("from the match");
}
LEAST_REPLIES(anOpponentIsLookedAtAndChallenged, { "General", { "clan", "last_login", "created" } });
