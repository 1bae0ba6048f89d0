/*
 * Registers the tutorial's scene and its corner view, and calls up the manager that listens for
 * that scene.
 */
#include "install_tutorial.h"

#include "kit/loading.h"
#include "kit/view_slots.h"
#include "new_new_main_tutorial_manager.h"

void installTutorial(Game& game)
{
    game.the<Loading>().addScene("Tutorial_New", "Tutorial/TutorialScene");
    game.the<ViewSlots>().add("Stage/Above", 20, "Tutorial/TutorialCorner"); // over the veil
    game.the<NewNewMainTutorialManager>();
}
