#include "install_levelup.h"

#include "level_up_controller.h"
#include "menu/arrival_steps.h"

void installLevelup(Game& game)
{
    game.the<ArrivalSteps>().add(ArrivalStep::LevelUps, [&game] { return game.the<LevelUpController>().showNextLevel(); });
}
