/*
 * Registers the name under which Loading finds the practice scene.
 */
#include "install_practice.h"

#include "kit/loading.h"

void installPractice(Game& game)
{
    game.the<Loading>().addScene("NewTutorial", "Practice/NewTutorialScene");
}
