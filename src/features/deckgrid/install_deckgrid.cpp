/*
 * Hooks the deck grid into the game: the login reply fills its manager, which is offered as a game
 * type.
 */
#include "install_deckgrid.h"

#include "deck_grid_game_manager.h"
#include "link/reply_steps.h"

void installDeckgrid(Game& game)
{
    auto& grids = game.the<DeckGridGameManager>();
    game.the<LoginSteps>().add(44, "deck_grid_games", [&grids](const ServerObjectMap& reply) {
        grids.initialize(reply);
        return true;
    });
    grids.offerAs(GameType::DeckGrid);
}
