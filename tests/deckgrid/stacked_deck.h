#pragma once

#include "server/features/deckgrid/deck_game.h"

inline DeckGame keptDeckGame(PlayerRecord player)
{
    return player.load<DeckGames>().games.back();
}

/** Changes the game that was opened last, on the server. The game has to ask for it anew. */
inline void stackTheDeck(PlayerRecord player, const std::function<void(DeckGame&)>& change)
{
    auto kept = player.load<DeckGames>();
    change(kept.games.back());
    player.save(kept);
}

/** On the theatre's first deck they earn nothing as Ones, its top card, and 40 as a large straight, its last. */
inline void layAStraight(DeckGame& game)
{
    game.round.dice = { 2, 3, 4, 5, 6 };
    game.round.rollCount = 1;
}
