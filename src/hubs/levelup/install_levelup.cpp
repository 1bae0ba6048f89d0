#include "install_levelup.h"

#include "kit/loading.h"
#include "level_up_controller.h"
#include "menu/arrival_steps.h"
#include "menu/menu_ui_manager.h"

void installLevelup(Game& game)
{
    auto& levels = game.the<LevelUpController>();
    game.the<ArrivalSteps>().add(ArrivalStep::LevelUps, [&levels] { return levels.showNextLevel(); });
    game.the<ArrivalSteps>().add(ArrivalStep::Rating, [&levels] { return levels.askForRating(); }, ArrivalSteps::Unasked);
    // What a level unlocks is on the home page
    QObject::connect(&levels, &LevelUpController::leveledUp, &levels, [&game] {
        if (game.the<Loading>().sceneName() == "Menu") game.the<MenuUIManager>().scrollTo(MenuUIManager::Home);
    });
}
