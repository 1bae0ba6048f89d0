#include "support/walk.h"
#include "data/main_tutorial_manager.h"
#include "data/user_data.h"
#include "match/match.h"
#include "tutorials/tutorial_dialog.h"

using States = MainTutorialManager::NewMainTutorialStates;

static States stateOf(Walk& walk)
{
    return walk.the<MainTutorialManager>().currentTutorialState();
}

/** A new player who has just won the scripted match. */
static void arrive(Walk& walk, Language language = Language::English)
{
    walk.launch({ .language = language, .tutorials = true });
    walk.see("agree");
    walk.the<MainTutorialManager>().changeState(States::Events);
    walk.tap("agree");
}

static void playTurn(Walk& walk, const QString& rule)
{
    walk.tap("roll");
    walk.until([&] { return walk.the<Match>().turn()->canHold(); });
    walk.tap(rule);
    walk.tap("play");
}

static void walkThrough(Walk& walk, Language language)
{
    arrive(walk, language);
    walk.see("events");
    walk.picture("events");
    walk.tap("events");
    walk.see("eventsPage > DiceWorld");
    walk.picture("dice world");
    walk.tap("eventsPage > DiceWorld");
    walk.see("playLevel");
    walk.picture("its play button");
    walk.tap("playLevel");

    walk.until([&] { return walk.the<TutorialDialog>().isActive(); });
    walk.picture("rule info");
    const QString rule = walk.the<Match>().board()->rules()[9]->title();
    walk.tap("about " + rule);
    walk.picture("explained");
    walk.tap(rule);
    playTurn(walk, "rule12");
    walk.tap("back");
    walk.tap("close");

    walk.see("naming");
    walk.picture("name");
    walk.type("newName", "A-B");
    walk.tap("naming > ok");
    walk.see("invalid_format");
    walk.tap("ok");
    walk.type("newName", " Ada ");
    walk.tap("naming > ok");
    walk.see("newGame");
    walk.picture("new game");
    QCOMPARE(walk.the<UserData>().playerName(), "Ada");
    walk.tap("newGame");
    walk.see("playOnline");
    walk.picture("online");
    walk.tap("playOnline");
    playTurn(walk, "rule12");
    walk.until([&] { return walk.the<TutorialDialog>().isActive(); });
    walk.see("back");
    walk.picture("way back");
    walk.tap("back");
    walk.see("tutorial next");
    walk.picture("games");
    QVERIFY(walk.the<MainTutorialManager>().isRunning());
    walk.tap("tutorial next");
    walk.pass(2);
    walk.picture("end");
    QVERIFY(!walk.the<MainTutorialManager>().isRunning());
}

WALK(theMenuIsShownStepByStep)
{
    walkThrough(walk, Language::English);
}

WALK(theMenuIsShownStepByStepInPersian)
{
    walkThrough(walk, Language::Local);
}

static void enterTheWorld(Walk& walk)
{
    walk.tap("events");
    walk.tap("eventsPage > DiceWorld");
    walk.see("playLevel");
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
    walk.see("roll");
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
    walk.restart();
    walk.tap("newGame");
    walk.tap("playOnline");
    walk.see("roll");
    walk.restart();
    walk.tap("newGame");
    walk.tap("playOnline");
    playTurn(walk, "rule12");
    walk.restart();
    walk.see("tutorial next");
    walk.restart();
    walk.tap("tutorial next");
    walk.until([&] { return stateOf(walk) == States::EndOfTutorial; });
    walk.restart();
    walk.clearTheWay();
    walk.tap("shop");
}
