#pragma once

#include "data/main_tutorial_manager.h"
#include "data/user_data.h"
#include "engine/preferences.h"
#include "match/match.h"
#include "support/walk.h"
#include "tutorials/tutorial_dialog.h"

/** Rolls. Whoever hasn't been told what the categories are hears it before they can choose their first. */
inline void rollDice(Walk& walk)
{
    walk.tap("roll");
    walk.until([&] { return walk.the<Match>().turn()->canHold(); });
    if (walk.the<Preferences>().has("tutorial_rules_info")) return;
    walk.see("new_tutorial_39");
    walk.picture("categories");
    QCOMPARE(walk.the<Match>().turn()->guidance(), PlayerController::NoGuidance);
    const QString rule = walk.the<Match>().board()->rules()[9]->title();
    walk.tap("about " + rule);
    walk.tap(rule); // it has been read
}

inline void playTurn(Walk& walk, int ruleIndex)
{
    rollDice(walk);
    walk.tap("rule" + QString::number(ruleIndex));
    walk.tap("play");
}

/** While the character points at something, nothing else can be tapped, and the back key leads nowhere. */
inline void miss(Walk& walk)
{
    walk.until([&] { return walk.the<TutorialDialog>().isShown(); });
    if (walk.sees("tutorial veil")) walk.tap("tutorial veil");
    walk.back();
}

/** From the first match's end to that of the onboarding, with a picture of each step. */
inline void walkThroughTheMenu(Walk& walk)
{
    walk.see("events");
    walk.picture("events");
    QVERIFY(!walk.sees("play"));
    miss(walk);
    walk.tap("events");
    walk.see("eventsPage > DiceWorld");
    walk.picture("dice world");
    miss(walk);
    walk.tap("eventsPage > DiceWorld");
    walk.see("playLevel");
    walk.picture("its play button");
    miss(walk);
    walk.tap("playLevel");

    walk.until([&] { return walk.the<TutorialDialog>().isActive(); });
    walk.pass(0.5);
    walk.picture("rule pictures");
    QVERIFY(walk.the<Match>().property("backLocked").toBool());
    const QString rule = walk.the<Match>().board()->rules()[9]->title();
    walk.see("about " + rule);
    walk.picture("rule info");
    QCOMPARE(walk.the<Match>().turn()->guidance(), PlayerController::NoGuidance); // one hand points, not two
    miss(walk);
    walk.tap("about " + rule);
    walk.picture("explained");
    walk.tap(rule);
    QVERIFY(!walk.the<Match>().property("backLocked").toBool());
    playTurn(walk, 12);
    walk.tap("back");
    walk.tap("close");

    walk.see("naming");
    walk.tap("newName"); // what is typed replaces the suggestion
    QCOMPARE(walk.see("newName").property("selectedText"), walk.see("newName").property("text"));
    walk.picture("name");
    walk.type("newName", "A-B");
    walk.tap("naming > ok");
    walk.see("invalid_format");
    walk.tap("ok");
    walk.type("newName", " Ada ");
    walk.tap("naming > ok");
    walk.see("newGame");
    walk.picture("new game");
    miss(walk);
    QCOMPARE(walk.the<UserData>().playerName(), "Ada");
    walk.tap("newGame");
    walk.see("playOnline");
    walk.picture("online");
    miss(walk);
    walk.tap("playOnline");
    playTurn(walk, 12);
    walk.until([&] { return walk.the<TutorialDialog>().isActive(); });
    walk.see("back");
    walk.pass(4);
    QCOMPARE(walk.the<Match>().state(), Match::OpponentTurn); // nothing moves behind what the character says
    walk.picture("way back");
    miss(walk);
    walk.tap("back");
    walk.see("tutorial next");
    walk.picture("games");
    QVERIFY(walk.the<MainTutorialManager>().isRunning());
    walk.tapTwice("tutorial next"); // the second tap hits nothing of what was behind it
    walk.pass(2);
    walk.picture("end");
    QVERIFY(walk.sees("newGame"));
    QVERIFY(!walk.the<MainTutorialManager>().isRunning());
}
