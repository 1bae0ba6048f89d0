#include "board/snake_and_ladder_manager.h"
#include "board/snake_and_ladder_request_handler.h"
#include "board_steps.h"
#include "data/resource_holdings.h"
#include "engine/preferences.h"
#include "kit/loading.h"
#include "link/home_data.h"
#include "menu/menu_ui_manager.h"
#include "rewards/user_reward_manager.h"
#include "server/features/board/board_match.h"
#include "server/hubs/tournaments/tournament_schedule.h"
#include "support/least_replies.h"
#include "tournaments/board_event.h"

/** The cell on which the player's piece is seen. */
static int ownCell(Walk& walk)
{
    const QQuickItem* piece = walk.find("own piece");
    return piece ? piece->property("cell").toInt() : -1;
}

static int tokensHeld(Walk& walk)
{
    return walk.the<UserResourceManager>().snakeAndLadderToken->amount();
}

static void rollAndWait(Walk& walk, int first, int second, const QString& then = "roll")
{
    throwDice(walk, first, second);
    walk.see(then);
}

WALK(threeBoardsAreCrossedAndThePrizeIsCollected)
{
    walk.start({ .veteran = true });
    boardHost(walk).rivalsRest = true;
    tapTheBoardIcon(walk);
    walk.picture("panel");
    walk.tap("board panel > play");
    walk.see("explanation > ok");
    walk.picture("rules");
    walk.tap("explanation > ok");
    walk.tap("own colour > ok");
    const int tokens = tokensHeld(walk), gems = walk.record().amount("gem");

    throwDice(walk, 3, 2); // up a ladder, and down a snake
    walk.until([&] { return ownCell(walk) == 17; });
    QVERIFY(!walk.sees("eye"));
    walk.until([&] { return ownCell(walk) == 5; });
    walk.pass(0.2);
    walk.picture("bitten");
    rollAndWait(walk, 1, 3); // onto gems, and onto tokens
    QCOMPARE(ownCell(walk), 9);
    QCOMPARE(tokensHeld(walk), tokens - 2);
    QCOMPARE(walk.record().amount("snakeAndLadderToken"), tokens - 2);
    QCOMPARE(walk.record().amount("gem"), gems + 5);
    walk.picture("prizes taken");
    rollAndWait(walk, 4, 6);
    rollAndWait(walk, 3, 1, "board done > ok"); // the three would overshoot
    walk.picture("board done");
    walk.tap("board done > ok");
    walk.see("roll");
    QCOMPARE(ownCell(walk), 0);

    walk.tap("eye");
    walk.see("tutorial next");
    walk.picture("which board");
    walk.tap("tutorial next");
    walk.see("snake_and_ladder_tutorial_02");
    walk.picture("overview explained");
    QVERIFY(!walk.sees("next board")); // it isn't to be tapped yet
    walk.tap("tutorial next");
    QCOMPARE(walk.the<Preferences>().get<int>("SNAKE_AND_LADDER_TUTORIAL_KEY"), 3);
    walk.tap("next board");
    walk.see("\u20673\u200f/\u200f3\u2069"); // it runs from the right
    QVERIFY(!walk.sees("next board") && !walk.sees("roll") && !walk.find("own piece"));
    walk.picture("overview");
    walk.tap("eye");
    QCOMPARE(ownCell(walk), 0);
    walk.tap("eye");
    walk.see("next board"); // which is explained only once
    walk.tap("eye");

    rollAndWait(walk, 5, 6);
    walk.picture("second board");
    rollAndWait(walk, 6, 5, "board done > ok");
    walk.tap("board done > ok");
    rollAndWait(walk, 2, 6);
    rollAndWait(walk, 2, 6);
    rollAndWait(walk, 5, 4, "board done > ok");
    walk.tap("board done > ok");
    walk.see("815");
    QCOMPARE(ownCell(walk), 48);
    QVERIFY(!walk.sees("roll"));
    walk.picture("finished");

    walk.skipHours(10.1);
    walk.see("board_tournament_end");
    walk.clearTheWay();
    tapTheBoardIcon(walk);
    walk.see("board ranking > new_tutorial_db_reward_gained");
    walk.picture("ranking");
    const auto prize = walk.the<UserRewardManager>().getTournamentReward(20);
    QVERIFY(prize);
    walk.tap("board ranking > collect");
    walk.until([&] { return walk.the<MenuUIManager>().currentTab() == MenuUIManager::Rewards; });
    walk.picture("prize");
    const int before = walk.record().amount("gem");
    walk.the<UserRewardManager>().collectUserReward(prize->id);
    walk.clearTheWay();
    QCOMPARE(walk.record().amount("gem"), before + 200);
    walk.the<MenuUIManager>().scrollTo(MenuUIManager::Home);
    walk.pass(1);
    QVERIFY(!walk.find("boardEvent"));
}
LEAST_REPLIES(threeBoardsAreCrossedAndThePrizeIsCollected, { "UserData", { "unfinished_games" } },
    { "PlayMatch", { "last_roll", "last_score_update", "match_id", "dice_cover", "has_golden_avatar" } },
    { "Roll", { "last_score_update" } },
    { "GetLeaderboard", { "last_roll", "last_score_update", "match_id", "dice_cover" } });

WALK(aPrizeThatTheHoldingsHaveToldAlreadyCountsOnce)
{
    startOnTheBoard(walk);
    throwDice(walk, 4, 5); // onto tokens
    walk.until([&] { return ownCell(walk) == 4; });
    walk.give("gem", 0);
    walk.see("roll");
    QCOMPARE(ownCell(walk), 9);
    QCOMPARE(tokensHeld(walk), walk.record().amount("snakeAndLadderToken"));
}

WALK(holdingsThatWereOnTheirWayDontBringARollsTokensBack)
{
    startOnTheBoard(walk);
    walk.server().situations.latency = 500;
    walk.the<HomeData>().request();
    rollAndWait(walk, 1, 1);
    QCOMPARE(tokensHeld(walk), walk.record().amount("snakeAndLadderToken"));
}

WALK(tokensThatAreSpentWhileTheDiceSpinAreMissedAsAtATap)
{
    startOnTheBoard(walk);
    throwDice(walk, 1, 1);
    walk.give("snakeAndLadderToken", -walk.record().amount("snakeAndLadderToken"));
    walk.see("go_get_token");
    walk.picture("question");
}

WALK(aRollAfterTheBoardsEndCostsNothing)
{
    startOnTheBoard(walk);
    const int tokens = walk.record().amount("snakeAndLadderToken");
    const auto finish = TournamentSchedule(walk.server()).visible(GameKind::Board)->finish;
    walk.server().moveOn(std::chrono::milliseconds(finish - walk.server().now() + 1000)); // while the device's clock is slow
    throwDice(walk, 1, 3);
    walk.tap("ok");
    QCOMPARE(walk.record().amount("snakeAndLadderToken"), tokens);
    QCOMPARE(walk.the<UserResourceManager>().snakeAndLadderToken->amount(), tokens);
}

WALK(aPrizeThatIsNotKnownYetIsFetchedByAReload)
{
    startOnTheBoard(walk);
    rollAndWait(walk, 2, 2);
    walk.tap("exit");
    walk.see("boardEvent");
    walk.clearTheWay();
    walk.skipHours(10.1);
    walk.clearTheWay();
    tapTheBoardIcon(walk);
    walk.see("board ranking > new_tutorial_db_reward_gained");
    auto& rewards = walk.the<UserRewardManager>();
    rewards.initialize({});

    walk.tap("board ranking > collect");
    walk.until([&] { return walk.the<Loading>().isFaded(); });
    walk.until([&] { return !walk.the<Loading>().isFaded(); });
    walk.clearTheWay();
    QVERIFY(rewards.getTournamentReward(20));
    QVERIFY(walk.the<Preferences>().has("get-reward-20") && !walk.find("boardEvent"));
}

WALK(noRankingOffersAPrizeThatIsCollected)
{
    startOnTheBoard(walk);
    rollAndWait(walk, 2, 2);
    walk.tap("exit");
    walk.see("boardEvent");
    walk.skipHours(10.1);
    walk.clearTheWay();
    auto& rewards = walk.the<UserRewardManager>();
    walk.until([&] { return rewards.getTournamentReward(20).has_value(); });
    QVERIFY(walk.find("boardEvent"));
    rewards.collectUserReward(rewards.getTournamentReward(20)->id);
    walk.clearTheWay();
    walk.gone("boardEvent");
    walk.the<Loading>().loadScene("Menu");
    walk.clearTheWay();
    QVERIFY(!walk.find("boardEvent"));
}

WALK(whoWinsNothingSeesTheRankingOnce)
{
    startOnTheBoard(walk);
    rollAndWait(walk, 2, 2);
    auto all = walk.server().commonRecord().load<BoardMatches>();
    std::vector<BoardSeat>& seats = all.matches.back().seats;
    seats.push_back(seats.back()); // a fourth rival, for whom the last prize is
    for (BoardSeat& seat : seats)
        if (seat.player != walk.record().id()) std::tie(seat.score, seat.canEarnReward) = std::tuple(99, true);
    walk.server().commonRecord().save(all);

    walk.tap("exit");
    walk.see("boardEvent");
    walk.skipHours(10.1);
    walk.clearTheWay();
    tapTheBoardIcon(walk);
    walk.see("board ranking > new_tutorial_db_fine");
    walk.back();
    walk.gone("boardEvent");
    walk.the<Loading>().loadScene("Menu");
    walk.clearTheWay();
    QVERIFY(!walk.find("boardEvent"));
}

WALK(whoNeverPlayedGetsNoRankingButTheNextRound)
{
    walk.start({ .veteran = true });
    tapTheBoardIcon(walk);
    walk.see("board panel > play");
    walk.skipHours(10.1);
    walk.gone("board panel");
    walk.gone("boardEvent");

    walk.skipHours(9);
    walk.clearTheWay();
    enterTheBoard(walk);
    QCOMPARE(walk.the<SnakeAndLadderManager>().tournamentId, 120);
}

WALK(rivalsMoveAndARestartFindsThePiece)
{
    walk.start({ .language = Language::Local, .height = 1920, .veteran = true });
    enterTheBoard(walk);
    const auto& users = walk.the<SnakeAndLadderRequestHandler>().allUsers();
    walk.until([&] { return users.at(1).user.position > 0; });
    walk.skipHours(0.03);
    walk.until([&] { return users.size() == 5; });
    walk.picture("rivals");

    throwDice(walk, 6, 4);
    walk.until([&] { return ownCell(walk) == 2; });
    walk.restart();
    walk.clearTheWay();
    enterTheBoard(walk);
    QCOMPARE(ownCell(walk), 10);

    walk.give("snakeAndLadderToken", 1 - walk.record().amount("snakeAndLadderToken"));
    walk.tap("roll");
    walk.picture("no tokens");
    walk.tap("go_get_token");
    walk.see("menu");
}
LEAST_REPLIES(
    rivalsMoveAndARestartFindsThePiece, { "RivalState", { "match_id", "last_roll", "dice_cover", "avatar_parts", "exp" } });

WALK(theOwnProfileOpensOverTheBoard)
{
    startOnTheBoard(walk);
    walk.tap("standing");
    walk.tap("profileSettings");
    walk.see("settings");
    walk.back();
    walk.tap("customize");
    walk.tap("moreGems");
    walk.see("ingame_shop");
    walk.picture("shop");
    QVERIFY(walk.find("board event"));
}

WALK(theBoardEventKeepsOutOfTheWayAndLeadsBack)
{
    walk.start();
    QVERIFY(!walk.find("boardEvent") && !walk.the<BoardEvent>().isReached());
    walk.server().makeVeteran(walk.record().id());
    walk.restart();
    walk.clearTheWay();
    walk.the<RacePresence>().setOn(true);
    QVERIFY(!walk.find("boardEvent"));

    walk.the<BoardEvent>().noteWin(2);
    walk.the<RacePresence>().setOn(false);
    const QQuickItem& icon = walk.see("boardEvent");
    walk.until([&] { return !icon.property("stirs").toBool(); }); // the tokens of that win fly in
    walk.picture("icon");

    walk.server().situations.refused = { "PlayMatch" };
    walk.tap("boardEvent");
    walk.tap("board panel > play");
    walk.see("board_unavailable");
    walk.back();
    walk.see("menu");
}
