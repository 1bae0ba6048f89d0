#include "support/fault_table.h"
#include "win_games.h"
#include "wintrack/win_progression.h"

/** The wins have landed, and the bar is about to reach the goal, which asks for the reward. */
static void reachTheWinGoal(Walk& walk)
{
    walk.start();
    winGames(walk, 3);
    walk.the<HomeData>().request();
    walk.until([&] { return walk.the<WinProgression>().shownProgress() > 0; });
}

static const bool winGoal = addFaultRow("winGoal",
    { .command = "CollectWinProgress",
        .reach = reachTheWinGoal,
        .ask = [](Walk& walk) { walk.pass(0.6); },
        .asksAgain = true });
