#pragma once

#include "data/main_tutorial_manager.h"
#include "engine/component.h"

struct TutorialStep;

/**
 * What follows the scripted match: Events → SetName → FindMatch → PlayerGames → EndOfTutorial.
 *
 * Each state has its step in the menu and perhaps one in the scene to which that leads. The state is stored at once, so a
 * game that was closed goes on there. What a step needs may be missing, refused or left: then the next one follows.
 */
class Walkthrough : public Component {
    Q_OBJECT

public:
    explicit Walkthrough(Game& game);

    /** The menu's first step of all: whatever else opens there by itself waits until the onboarding is over. */
    Routine processStates();

private:
    using States = MainTutorialManager::NewMainTutorialStates;

    States state() const;
    void moveOn(States next);
    void complete(States next); ///< the player has done what the state is about
    void report(States completed);

    void enterScene();
    Routine focusEvents();
    Routine diceWorldPlayButtonFocus();
    Routine findMatch();
    Routine showBackButton();
    Routine playerGames();
    /** Waits for the tap that a step is about, or until there is nothing to tap. */
    Routine point(TutorialStep step);

    Routine m_inScene; ///< outside the menu
    States m_sentBy = States::EndOfTutorial; ///< which state has led out of the menu, in this run of the program
};
