/*
 * Begins and leaves five online games, after which the next one has to be paid for, and checks
 * both ways of paying. reachTheGameLimit stops at that question and serves the walk and the fault
 * row alike. The last part checks that the limit still holds after a restart during which the game
 * counts fail to arrive.
 */
#include "data/user_data.h"
#include "online/user_normal_games.h"
#include "support/fault_table.h"

static void reachTheGameLimit(Walk& walk)
{
    walk.start();
    for (int game = 0; game < 5; ++game) {
        walk.tap("newGame");
        walk.tap("playOnline");
        walk.see("roll");
        walk.tap("back");
        walk.see("newGame");
    }
    walk.tap("newGame");
    walk.tap("playOnline");
    walk.see("payWithGems");
}

WALK(oneGameMoreCostsGemsOrAnAd)
{
    reachTheGameLimit(walk);
    const int gems = walk.record().amount("gem");
    walk.picture("limit");
    walk.tap("gameLimit > close");
    // Gems first, then the ad: both rounds expect gems - 10, because the ad must cost nothing
    // more. Five games and these two make 7.
    for (const bool withAd : { false, true }) {
        walk.tap("newGame");
        walk.tap("playOnline");
        walk.tap(withAd ? "payWithAd" : "payWithGems");
        if (withAd) walk.tap("ad > continue");
        walk.see("roll");
        QCOMPARE(walk.record().amount("gem"), gems - 10);
        QCOMPARE(walk.the<UserData>().gem(), gems - 10);
        walk.tap("back");
        walk.see("newGame");
    }
    QCOMPARE(walk.the<UserNormalGames>().gameCount(), 7);

    walk.server().situations.lost = { "HomeData" }; // which tell of the games
    walk.restart();
    // With HomeData lost and this list emptied, the client can't know the count and has to say so
    // instead of starting a game.
    walk.server().situations.damage = [](const QString& name, ServerObjectMap reply) {
        return name == "GetUserGames" ? reply.put("current_games", ServerObjectMap()) : reply;
    };
    walk.tap("newGame");
    walk.tap("playOnline");
    walk.see("no_answer");
    walk.tap("ok");
    walk.server().situations.damage = {};
    walk.tap("newGame");
    walk.tap("playOnline");
    walk.see("payWithGems");
}

static const bool gamePastTheLimit = addFaultRow(
    "gamePastTheLimit", { .command = "NORMAL_FindMatch", .reach = reachTheGameLimit, .control = "payWithGems" });
