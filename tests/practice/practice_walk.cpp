#include "data/user_data.h"
#include "match/match.h"
#include "practice/practice_game.h"
#include "practice/tutorial_manager.h"
#include "support/fault_table.h"

#include <QQuickItem>

static void openTheFamilies(Walk& walk)
{
    walk.tap("options");
    walk.tap("tutorial");
    walk.tap("tutorial_practice");
}

/** Does what is asked for, until that is done. */
static void practiseUntil(Walk& walk, const std::function<bool()>& done)
{
    const PlayerController& turn = *walk.the<Match>().turn();
    for (int step = 0; step < 300 && !done(); ++step) {
        const auto* game = walk.the<Match>().showing<PracticeGame>();
        const QQuickItem* speech = walk.find("practice speech");
        if (walk.sees("reward"))
            walk.clearTheWay();
        else if (speech && speech->property("enabled").toBool())
            walk.tap("practice speech");
        else if (walk.sees("main play"))
            walk.tap("main play");
        else if (turn.canPlay())
            walk.tap("play");
        else if (turn.canRoll())
            walk.tap("roll");
        else if (turn.canHold())
            walk.tap(game->dueDice().value(0, "rule" + QString::number(game->ruleIndex())));
        walk.pass(0.5);
    }
    walk.check(done(), "The practice leads nowhere");
}

/** Up to the tap that ends the first level. */
static void reachTheFirstReward(Walk& walk)
{
    walk.start({ .language = Language::Local });
    openTheFamilies(walk);
    walk.tap("intro next");
    walk.tap("intro next");
    walk.tap("family4");
    walk.see("family");
    practiseUntil(walk, [&walk] { return walk.the<Match>().turn()->canPlay(); });
}

static const bool practiceLevel = addFaultRow("practiceLevel",
    { .command = "FinishPracticeLevel", .reach = reachTheFirstReward, .control = "play", .wayOn = "family" });

WALK(aFamilyTeachesAndLeadsToAWholeMatch)
{
    reachTheFirstReward(walk);
    const int gems = walk.record().amount("gem");
    walk.tap("play");
    walk.see("reward");
    walk.clearTheWay();
    walk.tap("back");
    walk.see("family1");
    walk.tap("close");
    walk.tap("yes");

    openTheFamilies(walk);
    walk.see("family"); // who comes back needn't choose again
    practiseUntil(walk, [&walk] { return walk.the<TutorialManager>().opens(); });
    for (int tap = 0; tap < 3; ++tap)
        walk.tap("opening next");
    for (const char* control : { "tutorial next", "roll", "die0", "die2", "roll", "die4", "roll", "rule4", "play" })
        walk.tap(control);
    walk.tap("tutorial next");
    walk.tap("roll");
    walk.picture("second lesson");
    walk.tap("back");
    walk.see("options");

    walk.restart();
    walk.see("options");
    QCOMPARE(walk.the<UserData>().gem(), gems + 5 * 4);
}
