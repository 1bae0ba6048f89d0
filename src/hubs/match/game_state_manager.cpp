#include "game_state_manager.h"

#include "data/game_data.h"
#include "game_actions.h"
#include "kit/loading.h"
#include "link/analytics.h"
#include "match.h"

GameStateManager::GameStateManager(Game& game)
    : Component(game)
{
    connect(&the<GameActions>(), &GameActions::challengeCreated, this, [this](int id) {
        resumeGame(id);
        the<Analytics>().desingEvent("Social:Challenge");
    });
}

void GameStateManager::newGame()
{
    m_id = newOne;
    the<Loading>().loadScene("MainGameplay");
}

void GameStateManager::resumeGame(int id)
{
    if (the<Match>().isShowing(GameType::Normal, id)) return the<GameActions>().resumeGame(id);
    m_id = id;
    the<Loading>().loadScene("MainGameplay");
}

void GameStateManager::requestGameData()
{
    if (m_id == newOne)
        the<GameActions>().findMatch();
    else
        the<GameActions>().resumeGame(m_id);
}
