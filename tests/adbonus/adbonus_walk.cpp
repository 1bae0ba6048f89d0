/*
 * Plays through the bonus ad that is offered after a number of games, and adds a fault row that
 * uses the same way to it. The number comes from the server's own settings file, so that the walk
 * follows a change there.
 */
#include "server/core/configuration.h"
#include "server/core/events.h"
#include "support/fault_table.h"

static void endGames(Walk& walk, bool playedOut)
{
    for (int match = serverFile("ads/settings").get<qint32>("gamesPerBonus"); match > 0; --match)
        walk.server().tell(GameFinished {
            .player = walk.record().id(), .kind = GameKind::Online, .result = "draw", .playedOut = playedOut });
}

static void watchForTheBonus(Walk& walk)
{
    walk.start();
    endGames(walk, true);
    walk.tap("extraBonus > watch");
}

WALK(anAdEarnsItsBonusAfterGamesThatWerePlayedOut)
{
    walk.start();
    // As many games as a bonus takes, but not played out: they must not bring the offer.
    endGames(walk, false);
    walk.pass(2);
    QVERIFY(!walk.find("extraBonus"));
    endGames(walk, true);
    walk.tap("extraBonus > watch");
    walk.tap("ad > continue");
    walk.tap("reward > ok");
    walk.gone("extraBonus");
    compareHoldings(walk);
}

static const bool bonusAd
    = addFaultRow("bonusAd", { .command = "ExtraBonusAds", .reach = watchForTheBonus, .control = "ad > continue" });
