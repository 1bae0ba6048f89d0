#include "install_match.h"

#include "game_state_manager.h"
#include "kit/loading.h"

void installMatch(Game& game)
{
    game.the<Loading>().addScene(GameStateManager::sceneName, "Match/GameplayScene");
    game.the<GameStateManager>(); // an address may lead there before any match does
}
