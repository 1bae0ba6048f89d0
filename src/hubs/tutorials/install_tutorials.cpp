#include "install_tutorials.h"

#include "kit/view_slots.h"

void installTutorials(Game& game)
{
    game.the<ViewSlots>().add("Stage/Above", 10, "Tutorials/TutorialOverlay");
}
