/*
 * Goes through the tutorial on screen, with the lessons' own steps as the script: take() turns
 * each step into the taps it asks for. A change to a lesson is thus followed by itself, except in
 * the walk that measures the time to the first roll, which names its taps. Further walks cover
 * both languages, and leaving the last lesson and its reward.
 */
#include "../walkthrough/walkthrough_steps.h"
#include "engine/clock.h"
#include "tutorial/lessons.h"

#include <QQuickItem>

/** Takes a step as the character tells, with a picture of what it says. */
static void take(Walk& walk, const TeachingStep& step, const QString& title)
{
    const std::vector<int> dice = toDice(step.dice);
    switch (step.what) {
    case TeachingStep::Say:
        walk.see("tutorial next");
        walk.picture(title);
        return walk.tap("tutorial next");
    case TeachingStep::Roll:
        walk.see("roll");
        // A roll without words gets no picture, but its title's number is used up all the same.
        if (!step.bubble.text.isEmpty()) walk.picture(title);
        miss(walk);
        return walk.tap("roll");
    case TeachingStep::Hold:
        for (size_t i = 0; i < dice.size(); ++i) {
            // A zero is a die that isn't to be held.
            if (!dice[i]) continue;
            walk.see("die" + QString::number(i));
            // Two pictures are enough to show the pointer move on: step 07 gives 07a and 07b.
            if (i < 2) walk.picture(title + QChar(char16_t('a' + i)));
            miss(walk);
            walk.tap("die" + QString::number(i));
        }
        return;
    case TeachingStep::Play:
        walk.see("rule" + QString::number(indexOf(step.rule)));
        walk.picture(title);
        miss(walk);
        walk.tap("rule" + QString::number(indexOf(step.rule)));
        // The character now points at the play button, so stray taps are tried once more.
        miss(walk);
        return walk.tap("play");
    case TeachingStep::Watch:
        walk.pass(2.4);
        return walk.picture(title);
    case TeachingStep::OfferToSkip:
        walk.see("tutorial_skip_no");
        walk.picture(title);
        return walk.tap("tutorial_skip_no");
    case TeachingStep::LayTable:
        walk.tap("tutorial veil"); // nobody has to wait for the rows
        // No time passes between the tap and this check, so the tap itself must bring the last row
        // to full size.
        QCOMPARE(walk.found("row12").scale(), 1.0);
        return;
    }
}

/** From the very first start on. */
static void learnTheGame(Walk& walk, Language language, int height)
{
    walk.launch({ .language = language, .height = height, .tutorials = true });
    walk.tap("agree");
    int number = 0;
    for (const Lesson& lesson : Lesson::all()) {
        for (const TeachingStep& step : lesson.steps)
            take(walk, step, QString("%1").arg(++number, 2, 10, QChar('0')));
        // Compared by address, which works because the loop holds references. The last lesson is
        // followed by the reward instead of a progress bar.
        if (&lesson == &Lesson::all().back()) break;
        walk.see("progress next");
        walk.picture(QString("%1 progress").arg(++number, 2, 10, QChar('0')));
        walk.tap("progress next");
    }
    walk.see("reward");
    walk.picture("reward");
    walk.tap("ok");
    walk.gone("reward");
    walk.pass(0.1);
    // What the client shows must agree with the server's record, so the reward isn't counted
    // twice.
    QCOMPARE(walk.the<UserData>().gem(), walk.record().amount("gem"));
    walk.see("events");
    walkThroughTheMenu(walk);
}

WALK(aBeginnerLearnsTheGame)
{
    learnTheGame(walk, Language::English, 2160);
}

WALK(aBeginnerLearnsItFromRightToLeft)
{
    learnTheGame(walk, Language::Local, 1920);
}

WALK(theFirstRollIsNotFarAway)
{
    walk.launch({ .tutorials = true });
    for (const char* name : { "agree", "tutorial next", "tutorial veil", "tutorial next", "tutorial next", "roll" })
        walk.tap(name);
    QVERIFY(walk.game().clock().time() < 7); // a player's own pauses come on top
}

WALK(whoeverLeavesTheLessonsGoesOnAndIsRewardedOnce)
{
    walk.launch({ .tutorials = true });
    walk.see("agree");
    // Changed before the player agrees, so that the last lesson is the one that starts.
    walk.the<MainTutorialManager>().changeState(Lesson::State::SixesWithBonus);
    walk.tap("agree");
    const std::vector<TeachingStep>& steps = Lesson::all().back().steps;
    take(walk, steps[0], "left");
    take(walk, steps[1], "left");
    walk.restart();
    // All steps are taken again from the first, though two were done before the restart.
    for (const TeachingStep& step : steps)
        take(walk, step, "last lesson");
    walk.see("reward");
    // The reward is left without a tap on its button, and still the gems must agree afterwards.
    walk.restart();
    walk.see("events");
    QCOMPARE(walk.the<UserData>().gem(), walk.record().amount("gem"));
}
