#pragma once

#include "engine/component.h"
#include "engine/routine.h"

/** Greets a player who has entered a match: the rules on the very first visit, and their colour once in a tournament. */
class BoardTutorial : public Component {
public:
    enum TutorialStateEnum { SeeInfo = 1, SeeEyeMode, Finished };

    using Component::Component;

    static void initData(Game& game); ///< the event has opened to the player
    static bool showEyeMode(Game& game); ///< they have found the overview: whether for the first time
    static Outcome<bool> showInfoDialog(Game& game);

protected:
    void start() override { greet(); }

private:
    Routine greet();
};
