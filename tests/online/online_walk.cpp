#include "data/resource_holdings.h"
#include "data/user_data.h"
#include "kit/route_manager.h"
#include "match/match.h"
#include "online/game_actions.h"
#include "online/normal_match_games.h"
#include "online/normal_user_game.h"
#include "server/core/events.h"
#include "server/features/online/game_store.h"
#include "support/least_replies.h"
#include "support/second_player.h"

#include <QQuickItem>

WALK(aMatchIsPlayedToItsRewards)
{
    walk.start();
    walk.tap("newGame");
    walk.tap("playOnline");
    walk.see("opening");
    walk.picture("opening");
    walk.tap("opening");
    QVERIFY(walk.find("roll")); // nobody has to wait for it
    for (int rule = 0; rule < 13; ++rule) {
        walk.tap("roll");
        walk.tap("rule" + QString::number(rule));
        if (rule == 0) walk.picture("turn");
        walk.tap("play");
    }
    walk.see("continue");
    walk.picture("result");
    walk.tap("continue");
    walk.see("rematch");
    walk.picture("rewards");
    QCOMPARE(walk.the<UserResourceManager>().exp->amount(), walk.record().amount("exp")); // or the menu would show less
    walk.tap("home");
    walk.clearTheWay();
    walk.see("menu");
    walk.picture("menu");
    QVERIFY(!walk.find("game")); // among those that run
    QCOMPARE(walk.the<UserData>().gem(), walk.record().amount("gem"));
}
LEAST_REPLIES(aMatchIsPlayedToItsRewards, { "NORMAL_FindMatch", { "opponent" } }, { "HomeData", { "current_games" } });

WALK(anAddressStartsNoMatch)
{
    walk.start();
    const auto follow = [&] {
        walk.the<RouteManager>().open("MainGameplay", "popup");
        walk.pass(1);
        walk.see("newGame");
    };
    follow();
    walk.tap("newGame");
    walk.tap("playOnline");
    walk.see("roll");
    walk.tap("back");
    walk.see("game"); // it waits for the player
    follow();
}
LEAST_REPLIES(anAddressStartsNoMatch, { "HomeData", { "current_games" } });

WALK(aToastTellsOfAMoveElsewhere)
{
    walk.start();
    walk.tap("newGame");
    walk.tap("playOnline");
    walk.tap("roll");
    walk.tap("rule12");
    walk.tap("play");
    walk.until([&] { return walk.find("last move") || walk.find("2/13"); });
    QVERIFY(!walk.find("2/13")); // the round lasts until that move has landed
    QVERIFY(!walk.find("toast")); // it would lie on the dice that show the move

    walk.server().situations.instantOpponents = false;
    walk.tap("roll");
    walk.tap("rule11");
    walk.tap("play");
    walk.the<RouteManager>().open("Profile/" + QString::number(walk.record().id()));
    walk.until([&] { return walk.find("toast"); }); // it would be played unseen below the profile
    walk.back();
    walk.gone("toast");

    walk.tap("roll");
    walk.tap("rule10");
    walk.tap("play");
    walk.tap("back");
    walk.until([&] { return walk.find("toast"); });
    walk.picture("toast");
    walk.gone("toast");
}

WALK(nothingLeadsAwayWhereTheNextRollIsAwaited)
{
    walk.start({ .language = Language::Local, .height = 1920 });
    walk.tap("newGame");
    walk.tap("playOnline");
    const auto place = [&](const char* name) {
        const QQuickItem& item = walk.see(name);
        return item.mapRectToScene(item.boundingRect());
    };
    const QRectF roll = place("roll");
    walk.the<NormalMatchGames>().requestGamesList(); // as after a play; a scripted opponent would answer too soon
    walk.see("match > home");
    walk.picture("games");
    for (const char* wayOut : { "match > new game", "match > home" })
        QVERIFY(!place(wayOut).intersects(roll));

    walk.tap("games"); // down, to look at the board
    walk.pass(1);
    walk.the<GameActions>().resumeGame(walk.the<Match>().showing<NormalUserGame>()->id); // as when the opponent has played
    walk.until([&] { return !walk.the<NormalMatchGames>().isActive(); });
    QVERIFY(!walk.find("games")); // or it would lie over the roll while the panel slides away
}

WALK(aChallengeThatIsGoneIsToldSo)
{
    static const Command<> decline { { .handler = "GameActions", .name = "NORMAL_RejectChallenge", .sendsUserId = true } };
    walk.start({ .veteran = true });
    SecondPlayer rival(walk);
    const auto challenge = [&] {
        walk.the<RouteManager>().open("Match/Challenge/" + QString::number(rival.id()));
        walk.tap("roll");
        walk.tap("rule12");
        walk.tap("play");
        walk.pass(3);
        return GameStore(walk.server().store()).of(rival.id()).at(0);
    };
    const auto goHome = [&] {
        walk.tap("back");
        walk.clearTheWay();
        walk.see("game > waiting");
    };

    int id = challenge().id;
    goHome();
    ask(rival.game, decline, ServerObjectMap().put("id", id));
    walk.see("toast");
    walk.picture("declined");
    walk.gone("game > waiting");

    id = challenge().id;
    ask(rival.game, decline, ServerObjectMap().put("id", id));
    walk.see("ok"); // who waits in the match is led out of it
    QVERIFY(!walk.find("toast") && !walk.find("game_is_gone"));
    walk.picture("declined in the match");
    walk.tap("ok");

    const OnlineGame game = challenge();
    goHome();
    GameStore(walk.server().store()).remove(game);
    walk.tap("game > waiting");
    walk.see("game_is_gone");
    walk.tap("ok");
    walk.gone("game > waiting");
}

WALK(aDeclinedChallengeGoesAtOnce)
{
    walk.start({ .veteran = true });
    const auto decline = [&] {
        walk.tap("game");
        walk.tap("no");
        walk.pass(1);
    };
    const QPointer<QQuickItem> menu = &walk.found("menu");
    walk.server().tell(ScriptedChallenge { 52, walk.record().id() });
    walk.server().situations.refused << "NORMAL_RejectChallenge";
    decline();
    walk.see("game"); // it still stands
    walk.server().situations.refused.clear();

    GameStore store(walk.server().store());
    store.remove(store.of(walk.record().id()).at(0));
    decline();
    walk.gone("game");
    walk.pass(3);
    QVERIFY(menu); // the game hasn't started anew

    walk.server().tell(ScriptedChallenge { 52, walk.record().id() });
    walk.server().situations.lost << "NORMAL_RejectChallenge";
    decline();
    QVERIFY(!walk.find("game")); // before an answer has come
}
