#pragma once

#include "deckgrid/deck_grid_game_manager.h"
#include "stacked_deck.h"
#include "support/banner_steps.h"

inline void openTheTheatre(Walk& walk)
{
    showBanner(walk, "tournament_16");
    walk.tap("tournamentBanner");
}

/** Into a first game, past what it explains, until the dice can be rolled. */
inline void sitAtTheCardTable(Walk& walk)
{
    openTheTheatre(walk);
    walk.tap("enter");
    walk.tap("targetInfo > ok");
    walk.see("roll");
}

/** The game on the screen goes on from another state. */
inline void goOnWith(Walk& walk, const std::function<void(DeckGame&)>& change)
{
    stackTheDeck(walk.record(), change);
    walk.the<DeckGridGameManager>().refresh(keptDeckGame(walk.record()).tournamentId);
    walk.pass(0.2);
}
