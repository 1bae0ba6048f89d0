#pragma once

#include "deckgrid/deck_grid_game_manager.h"
#include "menu/menu_carousel.h"
#include "server/hubs/tournaments/tournament_schedule.h"
#include "stacked_deck.h"
#include "support/walk.h"
#include "tournaments/tournament_games.h"

inline void openTheTheatre(Walk& walk)
{
    walk.until([&] { return walk.the<MenuCarousel>().moveTo("tournament_16"); });
    walk.pass(1);
    // Not by a tap: all banners of tournaments have one name, and a neighbour may take it.
    walk.the<TournamentGames>().openTournamentLeaderBoard(
        TournamentSchedule(walk.server()).visible(GameKind::DeckGrid)->id, {});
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
