#include "data/user_data.h"
#include "duel/hot_duel_end_page.h"
#include "duel_steps.h"
#include "engine/preferences.h"
#include "kit/dialog_manager.h"
#include "link/home_data.h"
#include "match/match.h"
#include "rewards/menu_currency_animation.h"
#include "server/core/levels.h"
#include "server/features/duel/duel.h"
#include "server/features/duel/duel_referee.h"
#include "server/hubs/tournaments/tournament_schedule.h"
#include "support/least_replies.h"
#include "support/sight.h"
#include "tournaments/board_event.h"

#include <QQuickItem>

WALK(aCancelledSearchCostsNothing)
{
    reachTheDuelTables(walk, { .language = Language::Local, .height = 1920 });
    walk.picture("tables");
    const auto tickets = [&] { return walk.found("tables").property("tables").toList().at(1).toMap()["tickets"].toInt(); };
    walk.record().grant({ "goldenTicket", 10 });
    walk.the<HomeData>().request();
    walk.until([&] { return tickets() == 0; });
    walk.until([&] { return tickets() == 1; }); // it has run out
    walk.server().situations.instantOpponents = false;
    walk.tap("table1");
    walk.see("cancel");
    walk.picture("search");
    walk.tap("cancel");
    walk.tap("tables > close"); // they are offered again
    walk.picture("leaderboard");
    walk.tap("leaderboard > info");
    walk.see("duel_info_live");
    walk.pass(10); // nobody sits down any more
    QCOMPARE(walk.record().amount("ticket"), 3);
    QCOMPARE(walk.record().amount("gem"), 200);
    QCOMPARE(walk.the<UserData>().ticket(), 3);
}

WALK(aDuelWithTalkAndARematch)
{
    reachTheDuelTables(walk);
    walk.tap("table1");
    walk.until([&] { return walk.the<Match>().state() != Match::Preparing; });
    walk.picture("found");
    walk.tap("tutorial next");
    walk.tap("talk");
    walk.picture("messages");
    walk.back(); // closes just that …
    walk.back(); // … and doesn't ask to give up while it fades
    walk.tap("about ones_title");
    walk.back();
    walk.tap("talk");
    walk.tap("message1");
    walk.see("my words > msg_group_1_2");
    walk.see("their words");
    walk.gone("my words");

    walk.tap("talk");
    walk.tap("show stickers");
    walk.tap("pack2");
    walk.picture("pack");
    walk.tap("buy pack");
    walk.tap("yes");
    walk.see("sticker1");
    walk.picture("picker");
    walk.tap("sticker1");
    walk.pass(2);
    walk.picture("stickers");

    const Board& board = *walk.the<Match>().board();
    walk.until([&] { return board.rules().at(0)->wasMissed(); });
    walk.picture("missed");
    for (int rule = 1; rule < 13; ++rule) {
        walk.tap("roll");
        walk.tap("rule" + QString::number(rule));
        if (rule == 6) walk.picture("turn");
        if (rule == 12) { // so that the player wins
            PlayerRecord host = walk.server().record(walk.record().load<DuelSeat>().host);
            auto duel = host.load<RunningDuel>();
            for (int& score : duel.rivalOf(walk.record().id()).scores)
                score = std::min(score, 0);
            duel.side(walk.record().id()).scores[1] = 49;
            host.save(duel);
        }
        walk.tap("play");
    }
    walk.until([&] { return walk.the<DialogManager>().opened<HotDuelEndPage>(); });
    const MatchResult& result = *walk.the<DialogManager>().opened<HotDuelEndPage>();
    walk.until([&] { return result.stage() == MatchResult::Winner; });
    QVERIFY(!walk.find("continue")); // in a moment another duel is offered there, for gems
    const QPoint rematch = Sight::middleOf(walk.see("rematch")).toPoint();
    walk.picture("result");
    QCOMPARE(result.score(), 2 * result.end.score);
    QCOMPARE(walk.the<UserData>().gem(), 200 - 20 - 40 + 36);

    walk.tap("rematch");
    walk.see("search");
    walk.see("roll");
    walk.back();
    walk.tap("yes");
    walk.until([&] { return walk.the<DialogManager>().opened<HotDuelEndPage>(); });
    walk.until([&] { return walk.the<DialogManager>().opened<HotDuelEndPage>()->stage() == MatchResult::Winner; });
    for (int taps = 0; taps < 2; ++taps) { // the first leads on to the rewards, and the second buys nothing
        QTest::mouseClick(&walk.window(), Qt::LeftButton, {}, rematch);
        walk.pass(1);
    }
    walk.see("quitter > surrender");
    walk.picture("gave up");
    walk.tap("home");
    walk.see("leaderboard > enter");
    walk.picture("ranked");
    QCOMPARE(walk.record().amount("ticket"), 1);
    QCOMPARE(walk.record().amount("gem"), 156);
}

WALK(boardTokensAddUpOverRematchesAndFlyOnce)
{
    reachTheDuelTables(walk, { .veteran = true });
    const auto win = [&] {
        walk.see("roll");
        auto duel = walk.server().record(walk.record().load<DuelSeat>().host).load<RunningDuel>();
        DuelReferee::of(walk.server(), duel.rivalOf(walk.record().id()).player).value().giveUp({});
    };
    walk.tap("table0");
    walk.tap("tutorial next");
    win();
    walk.pass(1);
    walk.give("gem", 1); // the result shows only later, and its gems count once
    walk.see("rematch");
    QCOMPARE(walk.the<UserData>().gem(), walk.record().amount("gem"));
    walk.tap("rematch");
    walk.see("search");
    walk.server().situations.lost << "GameFinished";
    win();
    walk.pass(1);
    walk.the<HomeData>().request(); // its gems are there already
    walk.pass(1);
    walk.server().situations.lost.clear();
    walk.see("rematch");
    QCOMPARE(walk.the<UserData>().gem(), walk.record().amount("gem"));
    QCOMPARE(walk.the<BoardEvent>().takePendingTokens(), 12);

    walk.tap("home");
    const auto& flights = walk.the<MenuCurrencyAnimation>();
    walk.until([&] { return flights.underway()["gem"].toInt() > 0; });
    QCOMPARE(flights.underway()["snakeAndLadderToken"].toInt(), 0);
}

WALK(aFreeDuelCostsNothing)
{
    walk.start({ .language = Language::Arabic, .height = 1920 });
    const int tickets = walk.record().amount("ticket");
    walk.tap("play");
    walk.tap("freeRealTime");
    walk.see("tutorial next");
    walk.picture("hint");
    walk.tap("tutorial next");
    walk.tap("roll");
    walk.picture("turn");
    walk.back();
    walk.tap("yes");
    walk.tap("rematch");
    walk.see("roll");
    walk.back();
    walk.tap("yes");
    walk.tap("ad > continue"); // after every second one
    walk.see("rematch > new_game");
    walk.tap("home");
    walk.see("menu");
    QCOMPARE(walk.record().amount("ticket"), tickets);
}
LEAST_REPLIES(aFreeDuelCostsNothing, { "GameFinished", { "rewards" } });

WALK(aSearchEndsWithTheProgram)
{
    reachTheDuelTables(walk);
    walk.server().situations.instantOpponents = false;
    walk.tap("table2");
    walk.see("cancel");
    walk.server().situations.latency = 2000; // so that the server looks for a rival between the login and all that follows
    walk.restart();
    walk.clearTheWay();
    walk.server().situations.latency = 0;
    walk.pass(10);
    QCOMPARE(walk.record().amount("gem"), 200);
    QCOMPARE(walk.record().amount("ticket"), 3);
}

WALK(whoClosesTheGameInADuelReadsThatItIsLost)
{
    reachADuelTurn(walk);
    walk.restart();
    QVERIFY(!DuelReferee::of(walk.server(), walk.record().id())); // the rival needn't wait for the clock
    walk.see("duel_left");
    walk.picture("lost");
    walk.tap("ok");
    walk.restart();
    walk.clearTheWay();
    QVERIFY(!walk.find("duel_left"));
}

WALK(nothingHoldsUpADuelist)
{
    walk.start();
    walk.record().set("LevelUp", "collected", "3");
    walk.give("exp", expFor(3));
    walk.tap("offer > close");
    walk.tap("play");
    walk.tap("freeRealTime");
    walk.tap("tutorial next");
    walk.see("roll");

    walk.give("gem", -walk.record().amount("gem")); // which brings an offer
    walk.pass(2);
    QVERIFY(!walk.find("offer"));

    PlayerRecord host = walk.server().record(walk.record().load<DuelSeat>().host);
    auto duel = host.load<RunningDuel>();
    RoundData& round = duel.side(walk.record().id()).round;
    round.nextRoll = "66666";
    host.save(duel);
    walk.record().push("RealtimeGame", ServerObjectMap().put("CMD", "NextRoundData").put("roundData", write(round)));
    walk.pass(1);

    walk.server().situations.latency = 3000;
    const PlayerController& turn = *walk.the<Match>().turn();
    walk.tap("roll");
    QVERIFY(turn.dice().at(0)->rolling);
    walk.pass(0.7);
    QVERIFY(turn.canHold() && turn.dice().at(4)->value == 6); // and five of a kind isn't celebrated for long
    walk.picture("five of a kind");
    walk.server().situations.latency = 0;
    walk.tap("rule11");
    walk.tap("play");
    QVERIFY(!walk.the<Preferences>().has("gameplay_helper_effect")); // the next calm match still shows what to tap

    walk.back();
    walk.tap("yes");
    walk.tap("home");
    walk.see("offer > offer_timed_title");
}

WALK(whatWasPaidEarlierDoesNotCoverADuel)
{
    reachADuelTurn(walk);
    const int gems = walk.record().amount("gem");
    const QString receipts = "test_store_receipts_" + QString::number(walk.the<UserData>().userID());
    walk.the<Preferences>().set(receipts, QString("gem:1:paid"));
    walk.the<HomeData>().request(); // which brings the next try
    walk.pass(2);
    QCOMPARE(walk.record().amount("gem"), gems);

    walk.back();
    walk.tap("yes");
    walk.tap("home");
    walk.see("successful_trans");
    QVERIFY(walk.record().amount("gem") > gems);
}

WALK(aDuelOutlivesItsTournament)
{
    const qint64 finish = TournamentSchedule(walk.server()).visible(GameKind::Duel)->finish;
    walk.server().moveOn(std::chrono::milliseconds(finish - walk.server().now() - 45'000));
    reachADuelTurn(walk);
    walk.until([&] { return walk.find("tournament_time_finished"); });
    walk.tap("roll");
    walk.tap("rule12");
    walk.tap("play");
    walk.back();
    walk.tap("yes");
    walk.tap("rematch");
    walk.see("no_tournament");
    walk.tap("ok");
    walk.see("leaderboard");
    QCOMPARE(walk.record().amount("ticket"), 2);
}
