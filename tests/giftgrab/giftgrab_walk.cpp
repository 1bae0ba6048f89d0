#include "data/resource_holdings.h"
#include "data/user_data.h"
#include "engine/preferences.h"
#include "link/reload_token.h"
#include "rounds.h"
#include "support/least_replies.h"

static void compareGems(Walk& walk)
{
    QCOMPARE(walk.the<UserData>().gem(), walk.record().amount("gem"));
    QCOMPARE(walk.the<UserResourceManager>().diceToken->amount(), walk.record().amount("diceToken"));
}

WALK(aRoundIsLeftWithItsPrizesAndTheNextOneLost)
{
    startAFreeRound(walk, Language::Local);
    walk.tap("box2");
    walk.pass(4.2);
    walk.picture("revealed");
    walk.tap("takeHome");
    walk.tap("yes");
    walk.see("reward");
    walk.gone("reward"); // by itself: the player has confirmed it
    walk.see("freeAgain");
    QVERIFY(walk.the<Preferences>().has("GiftGrabNotif")); // the reminder of the next free round
    walk.picture("gold");
    compareGems(walk);

    walk.skipHours(4.1);
    walk.tap("startFree");
    pickUntilEmpty(walk);
    walk.restart();
    walk.clearTheWay();
    walk.tap("giftGrab");
    walk.see("giveUp");
    walk.picture("lost");
    const int gems = walk.the<UserData>().gem();
    walk.tap("giveUp");
    walk.tap("yes");
    walk.see("buyGold"); // and no prize of the round before
    QCOMPARE(walk.the<UserData>().gem(), gems);
    compareGems(walk);
}
LEAST_REPLIES(aRoundIsLeftWithItsPrizesAndTheNextOneLost, { "GG_GetSettings", { "revive_cost" } });

WALK(aRoundThatLeavesNothingEndsWithItsReply)
{
    startAFreeRound(walk);
    pickUntilEmpty(walk);
    walk.server().situations.lost = { "GG_OpenGiftBox" };
    walk.tap("giveUp");
    walk.tap("yes");
    walk.pass(5);
    QVERIFY(walk.sees("buyGold"));
}

WALK(aRoundCanBeLeftBeforeItsLadderTurns)
{
    startAFreeRound(walk);
    walk.tap("box0");
    walk.see("takeHome");
    walk.server().situations.lost = { "GG_OpenGiftBox" };
    walk.tap("takeHome");
    walk.tap("yes");
    walk.pass(2);
    QCOMPARE(roundIn(walk).property("state").toInt(), GiftGrabManager::Busy); // and not on the next level
}

WALK(aGoldenRoundIsBoughtRevivedAndWon)
{
    startAFreeRound(walk);
    pickABox(walk);
    walk.tap("takeHome");
    walk.tap("yes");
    walk.see("reward");
    walk.clearTheWay();
    walk.tap("buyGold");
    walk.tap("buy");
    walk.see("box0");
    walk.picture("golden");
    int revives = 0;
    for (pickABox(walk); !walk.sees("reward"); pickABox(walk))
        if (roundIn(walk).property("state").toInt() == GiftGrabManager::Lost) {
            walk.tap("revive");
            ++revives;
        }
    QVERIFY(revives > 0);
    QCOMPARE(roundIn(walk).property("level"), 20);
    walk.clearTheWay();
    walk.see("buyGold");
    compareGems(walk);
}

WALK(whoBuysGemsForARevivePlaysOn)
{
    startAFreeRound(walk);
    pickUntilEmpty(walk);
    walk.give("gem", -walk.record().amount("gem"));
    walk.pass(3);
    walk.clearTheWay(); // an offer
    walk.tap("revive");
    walk.tap("shop");
    walk.pass(2);
    walk.give("gem", 500);
    walk.back();
    walk.tap("revive");
    walk.until([&] { return roundIn(walk).property("state").toInt() == GiftGrabManager::Picking; });
    compareGems(walk);
}

namespace {

/** As the server keeps it: seven kinds of prizes, where the strip has room for six. */
struct RichRound {
    static constexpr auto key = "giftgrab";

    int level = 10; // whose prize is an eighth
    QString prizes = R"({"exp": 5, "gem": 5, "DiceWorldTicket": 1, "PrizeRoadTicket": 1, "RealtimeTicket": 1,
        "raceToken": 1, "ticket": 1})";

    template <class Fields> void fields(Fields& field)
    {
        field("level", level);
        field("prizes", prizes);
    }
};

}

WALK(aFullStripOpensAtItsBeginningAndMakesRoomForMore)
{
    walk.start({ .language = Language::Local, .veteran = true });
    walk.record().save(RichRound());
    walk.tap("giftGrab");
    walk.see("box0");
    QVERIFY(walk.sees("gathered0") && !walk.sees("gathered6"));
    pickABox(walk);
    QVERIFY(walk.sees("gathered7") && !walk.sees("gathered0"));
    walk.picture("full");
}

WALK(theLastPrizesAreSeenAndCountedOnceWhateverIsFetchedMeanwhile)
{
    walk.start({ .veteran = true });
    walk.record().save(RichRound { .level = 15 });
    walk.tap("giftGrab");
    auto& known = walk.the<ReloadToken>();
    known.setToken(known.token() + 1); // a new start would end the round
    walk.tap("box0");
    walk.pass(1);
    walk.give("gem", 1);
    walk.see("reward");
    walk.clearTheWay();
    walk.see("buyGold");
    compareGems(walk);
}
