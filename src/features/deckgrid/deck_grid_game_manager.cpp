/*
 * Reads the deck grids from a server reply and opens games on them. `playMatch` asks for a start,
 * looks up the grid by its id and by whether the game is free, and shows a new game on it.
 */
#include "deck_grid_game_manager.h"

#include "deck_grid_user_game.h"

static std::vector<DeckGridGameData> playableGrids(const ServerObjectMap& reply, const QString& key)
{
    auto grids = readEach<DeckGridGameData>(reply, key);
    if (std::erase_if(grids, [](const DeckGridGameData& grid) { return !grid.gameBoard.isPlayable(); }))
        qWarning().noquote() << key + ": a board can't be played";
    return grids;
}

void DeckGridGameManager::initialize(const ServerObjectMap& reply)
{
    // A list that the reply doesn't name stays as it was.
    if (reply.has("deck_grid_games")) setGames(playableGrids(reply, "deck_grid_games"), "deck grid");
    if (reply.has("free_deck_grid_games")) m_freeGames = playableGrids(reply, "free_deck_grid_games");
}

Routine DeckGridGameManager::playMatch(std::optional<int> tournamentId, Price price)
{
    const auto start = co_await DeckGridRequestHandler(game()).playMatch(tournamentId, price);
    if (start.restarts) co_return;
    // A start whose grid isn't known here ends like a failed one, in `leave`.
    if (const auto grid = start ? definitionOf(start->deckGridGameId, start->isFree) : std::nullopt)
        co_return show(std::make_shared<DeckGridUserGame>(game(), *grid, *start), price);
    leave(start);
}
