/*
 * Connects the free games to the menu: a route opens their dialog, the Play button offers that
 * route, and two sources feed the unfinished games to the running ones. Each source turns its list
 * from UserGameData into cards, and opening a card continues its game through FreeGames or tells
 * the player that it isn't active.
 */
#include "install_freegames.h"

#include "data/database.h"
#include "data/user_game_data.h"
#include "free_game_dialog.h"
#include "kit/dialog_message.h"
#include "kit/route_manager.h"
#include "match/free_games.h"
#include "menu/menu_ui_manager.h"
#include "menu/running_games.h"

static void continueFreeGame(Game& game, int gameDataId)
{
    if (!game.the<FreeGames>().continueGame(gameDataId))
        DialogMessage::show(game, { .message = "free_game_is_not_active", .title = "sorry" });
}

static std::vector<UserGameItem> freeGameCards(Game& game, const std::vector<CurrentUserTournamentGameData>& unfinished)
{
    std::vector<UserGameItem> cards;
    for (const CurrentUserTournamentGameData& one : unfinished) {
        const auto definition = game.the<Database>().get<GameDataManager>().get(one.gameDataId);
        // A game whose definition the database doesn't have gets no card, as the card's id, type
        // and identifier come from there.
        if (!definition) continue;
        const bool isLadder = definition->gameType == GameType::Physical;
        cards.push_back({
            .id = definition->id,
            .opponent = PlayerCard::freeGame(
                game, isLadder ? TournamentType::Physical : TournamentType::DeckGrid, definition->identifier),
            .kind = "free",
            .open = [&game, id = definition->id] { continueFreeGame(game, id); },
        });
    }
    return cards;
}

void installFreegames(Game& game)
{
    game.the<RouteManager>().add("Menu/FreeGames", [&game](const QString&) { FreeGameDialog::show(game); });
    game.the<MenuUIManager>().offer(MenuUIManager::Play, 5, "Menu/FreeGames");

    const auto& unfinished = game.the<UserGameData>();
    auto& cards = game.the<RunningGames>();
    // The lists are read inside the lambdas, so each call makes its cards from the games as they
    // are then.
    cards.add(GameCardOrder::FreeLadder, [&] { return freeGameCards(game, unfinished.games().freePhysical); });
    cards.add(GameCardOrder::FreeDeckGrid, [&] { return freeGameCards(game, unfinished.games().freeDeckGrid); });
}
