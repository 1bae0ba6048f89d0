/*
 * Takes the ticket price from the server variables for the Normal and RealTime kinds, by default
 * 1, and from the tournament itself for the others.
 */
#include "entrance_card.h"

#include "data/server_variables.h"
#include "engine/game.h"
#include "tournament_controller.h"

EntranceCard EntranceCard::of(Game& game, const TournamentController& tournament)
{
    EntranceCard card { .takesGoldenTicket = tournament.data().hasGoldenTicket() };
    const GameType type = tournament.gameType();
    if (type == GameType::Normal || type == GameType::RealTime) {
        const char* price = type == GameType::Normal ? "turn_based_entrance_ticket" : "hot_duel_entrance_ticket";
        card.tickets = game.the<ServerVariables>().getValue(price, 1);
    } else {
        card.tickets = tournament.entrance().value_or(-1);
        card.free = card.tickets > 0 && tournament.hasFreeEntrance();
    }
    // A price of 0 is free for every kind, while -1 stays unfree.
    card.free |= card.tickets == 0;
    return card;
}
