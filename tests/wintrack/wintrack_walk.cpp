#include "data/resource_holdings.h"
#include "data/server_clock.h"
#include "support/least_replies.h"
#include "win_games.h"
#include "wintrack/win_progression.h"

WALK(winsFillTheTrackAndItsGoalPaysOnce)
{
    walk.start();
    const int tickets = walk.record().amount("ticket");
    const auto track = [&]() -> WinProgression& { return walk.the<WinProgression>(); };
    winGames(walk, 2);
    walk.the<HomeData>().request();
    walk.until([&] { return track().progress() == 2; });
    QCOMPARE(track().shownProgress(), 0); // until they have flown
    walk.until([&] { return track().shownProgress() == 2; });
    walk.picture("two wins");

    winGames(walk, 2);
    walk.the<HomeData>().request();
    walk.see("reward");
    walk.picture("goal");
    walk.clearTheWay();
    walk.until([&] { return track().goal() == 5 && track().shownProgress() == 1; }); // the win beyond the goal
    QCOMPARE(walk.the<UserResourceManager>().ticket->amount(), tickets + 2);

    walk.pass(1);
    walk.restart();
    walk.see("winTrack");
    QCOMPARE(track().shownProgress(), 1);
    QCOMPARE(walk.record().amount("ticket"), tickets + 2);
}
LEAST_REPLIES(winsFillTheTrackAndItsGoalPaysOnce, { "CollectWinProgress", { "claimedRewards" } });

WALK(theTrackBeginsAnewAfterItsDeadline)
{
    walk.start();
    const WinProgression& track = walk.the<WinProgression>();
    winGames(walk, 1);
    walk.the<HomeData>().request();
    walk.until([&] { return track.shownProgress() == 1; });
    walk.pass(1);

    walk.server().situations.refused = { "GetWinProgression" };
    const QDateTime deadline = track.deadline();
    walk.server().moveOn(std::chrono::hours(25));
    walk.the<ServerClock>().setServerClock(walk.server().now());
    walk.pass(3);
    QCOMPARE(track.goal(), 3); // an error is no state
    QCOMPARE(track.deadline(), deadline);
    QVERIFY(!track.isLoading());

    walk.server().situations.refused.clear();
    walk.until([&] { return track.deadline() > deadline; });
    QCOMPARE(track.shownProgress(), 0);
}
