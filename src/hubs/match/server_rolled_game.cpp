#include "server_rolled_game.h"

#include "data/resource_holdings.h"
#include "kit/dialog_message.h"

ServerRolledGame::ServerRolledGame(Game& game, CommandTerms diceTerms)
    : BaseUserGame(game)
    , m_diceTerms(std::move(diceTerms))
{
}

void ServerRolledGame::rollDice(int heldDice)
{
    askForRound("RollDice", keys().put("held_dice_mask", heldDice), 0);
}

void ServerRolledGame::extraRollDice(int heldDice, int price)
{
    askForRound("ExtraRollDice", keys().put("held_dice_mask", heldDice), price);
}

void ServerRolledGame::resetRound(int price)
{
    askForRound("ResetRound", keys(), price);
}

static Command<> diceCommand(CommandTerms terms, const QString& name)
{
    terms.name = name;
    terms.test = ErrorTest::ErrorPresent;
    terms.errorPrefix += name + "_error:";
    terms.otherwise = Unexpected::Tell;
    return { terms };
}

Routine ServerRolledGame::askForRound(QString name, ServerObjectMap keys, int gems)
{
    const Command<> command = diceCommand(m_diceTerms, name);
    const auto answer = co_await ask(game(), command, keys, { the<UserResourceManager>().gem, gems });

    const auto round = answer ? read<Round>(answer->get<ServerObjectMap>("round").record()) : std::nullopt;
    if (round && (round->hasDice() || name == "ResetRound")) {
        currentRound = *round;
        emit roundReceived();
    } else if (answer.refused()) {
        const bool notEnoughGem = answer.error == "not enough gem";
        if (!notEnoughGem && answer.error != RequestEnd::tooDear) tellWhy(answer);
        emit roundRefused(notEnoughGem);
    } else {
        recover(answer);
    }
}

void ServerRolledGame::tellWhy(const RequestEnd& end)
{
    DialogMessage::show(game(), { .message = end.refused() ? "move_refused" : "move_unanswered", .title = "sorry" });
}

void ServerRolledGame::recover(const RequestEnd& end)
{
    if (end.restarts) return;
    tellWhy(end);
    refresh();
}
