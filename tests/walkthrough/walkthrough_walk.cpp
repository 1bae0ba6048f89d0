#include "walkthrough_steps.h"

#include "link/credentials.h"
#include "link/realtime_server_manager.h"
#include "link/service.h"

using States = MainTutorialManager::NewMainTutorialStates;

static States stateOf(Walk& walk)
{
    return walk.the<MainTutorialManager>().currentTutorialState();
}

/** A new player who has just won the scripted match. */
static void arrive(Walk& walk, States state = States::Events)
{
    walk.launch({ .tutorials = true });
    walk.see("agree");
    walk.the<MainTutorialManager>().changeState(state);
    walk.tap("agree");
}

static void enterTheWorld(Walk& walk)
{
    walk.tap("events");
    walk.tap("eventsPage > DiceWorld");
    walk.see("playLevel");
}

static void seeTheMatch(Walk& walk)
{
    walk.until([&] { return walk.the<Match>().state() == Match::MyTurn; });
}

WALK(whoeverLeavesGoesOn)
{
    arrive(walk);
    walk.see("events");
    walk.restart();
    walk.tap("events");
    walk.see("eventsPage > DiceWorld");
    walk.restart();
    enterTheWorld(walk);
    walk.restart();
    enterTheWorld(walk);
    walk.tap("playLevel");
    seeTheMatch(walk);
    walk.restart();
    walk.see("naming");
    walk.restart();
    walk.back(); // leads nowhere
    walk.tap("naming > ok");
    walk.see("newGame");
    const QString name = walk.the<UserData>().playerName();
    walk.restart();
    walk.see("newGame");
    QCOMPARE(walk.the<UserData>().playerName(), name);
    walk.tap("newGame");
    walk.see("playOnline");
    walk.drag("playOnline", { 0, -900 });
    walk.pass(3);
    walk.see("playOnline"); // nothing else takes a tap
    walk.restart();
    walk.tap("newGame");
    walk.tap("playOnline");
    walk.see("roll");
    walk.restart(100); // that match is lost by now
    walk.tap("newGame");
    walk.tap("playOnline");
    walk.see("roll");
    walk.restart();
    walk.see("new_tutorial_34");
    walk.restart();
    walk.tap("tutorial next");
    walk.until([&] { return stateOf(walk) == States::EndOfTutorial; });
    walk.restart();
    walk.clearTheWay();
    walk.tap("shop");
    QCOMPARE(walk.the<UserData>().gem(), walk.record().amount("gem"));
}

/** The menu opens before it is known that the match runs. */
WALK(whoeverLeavesTheMatchIsLedBackOnASlowLineToo)
{
    arrive(walk, States::FindMatch);
    walk.tap("newGame");
    walk.tap("playOnline");
    walk.see("roll");
    for (int start = 0; start < 2; ++start) {
        walk.server().situations.lost = { "HomeData" };
        walk.restart();
        walk.pass(12);
        QVERIFY(!walk.sees("new_tutorial_32")); // to another one
        walk.tap("options"); // the menu is free meanwhile
        walk.tap("tutorial");
        walk.see("tutorial_step_by_step");
        QVERIFY(!walk.find("tutorial_practice")); // its matches would count as the one that is due
        walk.server().situations.lost.clear();
        walk.pass(30);
        QVERIFY(!walk.find("new_tutorial_34"));
        walk.back();
        walk.see("new_tutorial_34");
    }
}

/** Another server's home data may leave out the games, so the list comes later still. */
WALK(whoeverLeavesTheMatchIsLedBackOnceTheListIsThere)
{
    arrive(walk, States::FindMatch);
    walk.tap("newGame");
    walk.tap("playOnline");
    walk.see("roll");
    ServerSituations& situations = walk.server().situations;
    situations.damage = [&](const QString& name, ServerObjectMap message) {
        if (name == "HomeData") message.remove("current_games");
        situations.silent |= name == "HomeData";
        return message;
    };
    walk.restart();
    walk.pass(5);
    QVERIFY(!walk.sees("new_tutorial_32"));
    situations.damage = {};
    situations.silent = false;
    walk.see("new_tutorial_34");
}

WALK(whoeverCantEnterTheWorldIsStillLedToAGame)
{
    walk.server().situations.damage = [](const QString&, ServerObjectMap message) {
        return message.has("diceWorld") ? message.put("diceWorld", ServerObjectMap().put("running", false)) : message;
    };
    arrive(walk);
    walk.tap("events");
    walk.tap("naming > ok");
    walk.tap("newGame");
    walk.tap("playOnline");
    seeTheMatch(walk);
}

/** Another account begins on the same device, while the program still runs. */
WALK(theNextPlayerIsLedToTheWorldToo)
{
    arrive(walk);
    enterTheWorld(walk);
    walk.tap("playLevel");
    seeTheMatch(walk);
    walk.the<Credentials>().wipe();
    walk.the<Service>().reload();
    walk.tap("new_account");
    walk.tap("yes");
    walk.see("agree");
    walk.the<MainTutorialManager>().changeState(States::Events);
    walk.tap("agree");
    enterTheWorld(walk);
}

WALK(whoeverLosesTheConnectionOnTheWayIsLedThereAgain)
{
    const auto loseConnection = [&] {
        emit walk.the<RealtimeServerManager>().connectionLost("");
        walk.tap("login");
    };
    arrive(walk);
    enterTheWorld(walk);
    loseConnection();
    enterTheWorld(walk);
    walk.the<MainTutorialManager>().changeState(States::FindMatch);
    loseConnection();
    walk.tap("newGame");
    walk.tap("playOnline");
    walk.see("roll");
    loseConnection();
    walk.see("new_tutorial_34"); // to the match that waits already
}

WALK(whoeverGetsNoMatchGoesOn)
{
    arrive(walk, States::FindMatch);
    walk.server().situations.refused << "NORMAL_FindMatch";
    walk.tap("newGame");
    walk.tap("playOnline");
    walk.until([&] { return stateOf(walk) == States::EndOfTutorial; }); // there are no games to point at
}
