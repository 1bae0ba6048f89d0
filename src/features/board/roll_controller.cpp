/*
 * Takes one throw from the tap to the resting piece. roll() checks whether a throw is allowed and
 * starts throwDice(), a routine that sets the dice spinning, pays and asks the server, hands both
 * results to PlayerHandler::onRoll() and waits for the walk to end. m_busy is held along that
 * whole way, and initialize() is what clears it, so a path that ends without initialize() leaves
 * the button locked until the scene calls it after entering a match.
 */
#include "roll_controller.h"

#include "board_design.h"
#include "data/resource_holdings.h"
#include "kit/audio_manager.h"
#include "kit/loading.h"
#include "kit/message_dialog.h"
#include "link/analytics.h"
#include "link/home_data.h"
#include "match/die_motion.h"
#include "snake_and_ladder_request_handler.h"
#include "snake_ladder_gameplay_manager.h"

RollController::RollController(SnakeLadderGameplayManager& scene)
    : Component(&scene)
    , m_scene(scene)
{
}

void RollController::start()
{
    // `die` is an index into the two guides, 0 for the first die and 1 for the second.
    connect(&m_scene.players(), &PlayerHandler::playerDiceState, this, [this](int die, int state) {
        m_guides[die] = state;
        emit changed();
    });
}

void RollController::initialize()
{
    m_rollCost = m_scene.currentGame().rollCost;
    m_finished = m_scene.players().isLocalUserGameFinished();
    m_busy = false;
    emit changed();
}

void RollController::onTournamentEnd()
{
    // The throw is stopped first, so that it can't go on to show faces or free the button after
    // the end.
    m_rolling.stop();
    m_busy = true;
    showDice(DieMotion::None, DieMotion::None);
}

void RollController::showDice(int first, int second)
{
    m_faces = { first, second };
    // Hints belong to one throw, so new faces drop the old ones; onRoll() brings the next.
    m_guides.fill(PlayerHandler::NoGuide);
    emit changed();
}

void RollController::roll()
{
    if (m_busy || m_finished || m_scene.isEyeModeActive()) return;
    the<Analytics>().desingEvent("SnakeAndLadder:InGameButton:Roll");
    if (!the<UserResourceManager>().snakeAndLadderToken->covers(m_rollCost)) return explainTokens(game());
    m_rolling = throwDice();
}

Routine RollController::throwDice()
{
    m_busy = true;
    showDice(DieMotion::Rolling, DieMotion::Rolling);
    co_await seconds(SnakeAndLadderDesignerData::firstWaitDuration);

    // Held in a local, so that what may be given back below is exactly what was paid.
    const Price price { the<UserResourceManager>().snakeAndLadderToken, m_rollCost };
    const auto answer = co_await the<SnakeAndLadderRequestHandler>().roll(price);
    if (answer.restarts) co_return;

    const bool isOver = answer.reply.has("no_active_tournament"), isFinished = answer.reply.has("game_finished");
    if (const auto rolls = answer->rolls(); rolls && !isOver && !isFinished) {
        showDice(rolls->front().diceAmount, rolls->back().diceAmount);
        the<AudioManager>().play("Dice");
        co_await m_scene.players().onRoll(*rolls);
        // The walk may have crossed the last board, so m_finished is read anew before the button
        // is freed.
        co_return initialize();
    }

    showDice(DieMotion::None, DieMotion::None);
    if (answer.error == RequestEnd::tooDear) co_return initialize();
    if (answer && (isOver || isFinished)) price.giveBack(); // these say no without an error
    if (isOver) co_return m_scene.onTournamentFinished();

    // The server knows better what the player holds, and where the piece stands
    the<HomeData>().request();
    const char* why = isFinished ? "board_game_finished" : answer.refused() ? "board_roll_refused" : "board_roll_lost";
    MessageDialog::show(game(), { .messageText = why });
    // After a refusal the board is kept and the button freed. Otherwise the match is fetched
    // again, as the server may have moved the piece without the answer arriving.
    if (answer.refused()) co_return initialize();
    m_scene.enter();
}

void RollController::explainTokens(Game& game)
{
    const auto toTheMenu = [&loading = game.the<Loading>()] { loading.loadScene("Menu"); };
    MessageDialog::show(game,
        {
            .messageText = "board_not_enough_token",
            .buttons
            = { {}, { .text = "go_get_token", .color = ButtonColor::Green, .buttonAction = toTheMenu, .width = 400 } },
            .closeButtonEnabled = true,
            .titleText = "attention",
        });
}
