#pragma once

#include "practice_turn.h"

#include <QtQml/qqmlregistration.h>
#include <vector>

namespace PracticeStates {
Q_NAMESPACE
QML_ELEMENT

/** How far the player is with a family. They are stored by name. */
enum class MainTutorialStates {
    EndOfTutorial = -1, ///< nothing is taught
    Introduction, ///< none has been chosen
    SelfGame,
    Brother,
    Mother,
    Father,
    Aunt,
    SetName = 7, ///< the way to a whole match
};
Q_ENUM_NS(MainTutorialStates)

}
using PracticeStates::MainTutorialStates;

/** What the guide says, where it leads and what it points at. All that a step names happens at once, after its own delay. */
struct PracticeStep {
    enum Then {
        Nothing, ///< the next step comes when all is said
        ShowCase, ///< a glide along the whole family
        Play, ///< the button under the family leads on
        Roll,
        Hold, ///< the dice that were spoken of
        Choose, ///< the category
    };

    QString says {}; ///< a key; one that begins with "_" is the family's own
    double sayDelay = 0.5; ///< all delays are seconds
    int page = -1; ///< turns to this one of the family
    double pageDelay = 0;
    Then then = Nothing;
    double pointDelay = 0; ///< until a hand shows what to tap
};

/** One of the family plays with the player, on a board of its own. */
struct PracticeLevel {
    std::vector<int> rules;
    double hintDelay = 0; ///< until a hand helps with a roll, in seconds
    std::vector<PracticeTurn> turns;
    std::vector<PracticeStep> steps;
};

/** Null for a state in which nothing is taught. */
const PracticeLevel* practiceLevel(MainTutorialStates state);
