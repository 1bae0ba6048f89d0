#include "install_match.h"

#include "game_state_manager.h"
#include "kit/loading.h"
#include "link/home_data.h"

void installMatch(Game& game)
{
    game.the<Loading>().addScene(GameStateManager::sceneName, "Match/GameplayScene");
    game.the<GameStateManager>(); // an address may lead there before any match does
    game.the<HomeData>().isInMatch
        = [&loading = game.the<Loading>()] { return loading.sceneName() == GameStateManager::sceneName; };
}
