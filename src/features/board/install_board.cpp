#include "install_board.h"

#include "data/reward_event_visibility.h"
#include "kit/loading.h"
#include "kit/route_manager.h"
#include "link/reply_steps.h"
#include "menu/menu_slots.h"
#include "roll_controller.h"
#include "snake_and_ladder_manager.h"
#include "snake_and_ladder_request_handler.h"
#include "tournaments/tournaments_manager.h"

void installBoard(Game& game)
{
    auto& boards = game.the<SnakeAndLadderManager>();
    game.the<SnakeAndLadderRequestHandler>();
    game.the<LoginSteps>().add(18, "snake and ladder", [&boards](const ServerObjectMap& reply) {
        if (reply.has("snake_and_ladder")) boards.init(reply.get<ServerObjectMap>("snake_and_ladder"));
        return true;
    });
    game.the<RewardEventVisibility>().isSnakeAndLadderActive = [&boards] {
        return std::ranges::any_of(boards.snakeAndLadderTournaments(), [](const TournamentController* it) {
            return it->data().state != TournamentState::Finished && it->userLevelReached();
        });
    };
    game.the<Loading>().addScene("SnakeLadder", "Board/BoardScene");
    game.the<RouteManager>().add(
        "ShortOf/snakeAndLadderToken", [&game](const QString&) { RollController::explainTokens(game); });
    game.the<ViewSlots>().add(MenuSlot::rightRail, 15, "Board/BoardIcon");
}
