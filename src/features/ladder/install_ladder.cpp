/*
 * Registers two login steps, one that hands the ladder games to their manager and one for the fake
 * tournament, and then offers the ladders for `GameType::Physical`.
 */
#include "install_ladder.h"

#include "link/reply_steps.h"
#include "physical_game_manager.h"

void installLadder(Game& game)
{
    auto& ladders = game.the<PhysicalGameManager>();
    game.the<LoginSteps>().add(42, "physical_games", [&ladders](const ServerObjectMap& reply) {
        ladders.initialize(reply);
        return true;
    });
    game.the<LoginSteps>().add(43, "fake_tournament", [&ladders](const ServerObjectMap& reply) {
        ladders.setFakeTournament(reply);
        return true;
    });
    ladders.offerAs(GameType::Physical);
}
