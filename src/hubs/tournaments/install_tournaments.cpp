/*
 * Connects the tournaments to the rest of the game: login, menu, links and the signals that call
 * for a new list. The login step hands the reply to the TournamentsManager, and later reports from
 * the AttributionTracker or the AppStore can only raise its reloadTournaments flag. The routes
 * look things up when they are followed, so installing them needs no tournaments yet.
 */
#include "install_tournaments.h"

#include "kit/dialog_manager.h"
#include "kit/loading.h"
#include "kit/route_manager.h"
#include "link/reply_steps.h"
#include "menu/arrival_steps.h"
#include "menu/menu_ui_manager.h"
#include "platform/app_store.h"
#include "platform/attribution_tracker.h"
#include "play_game_dialog.h"
#include "tournament_games.h"
#include "tournament_menu.h"
#include "tournaments_manager.h"
#include "tournaments_page_controller.h"

/** For links that know only the kind of game, as a popup's. When none of that kind runs, the Events tab shows what does. */
static void addKindRoute(Game& game, const QString& address, GameType type)
{
    // The first banner that passes all the tests wins, so the order of the list decides between
    // two tournaments of one kind. Clan tournaments and those above the player's level are passed
    // over.
    game.the<RouteManager>().add(address, [&game, type](const QString&) {
        for (const TournamentController* it : game.the<TournamentsManager>().getTournamentPageBanners())
            if (it->gameType() == type && it->isRunning() && it->userLevelReached() && !it->isClanTournament())
                return game.the<TournamentGames>().openTournamentLeaderBoard(it->data().id);
        game.the<MenuUIManager>().scrollTo(MenuUIManager::Events);
    });
}

static void addTournamentPlaces(Game& game)
{
    game.the<TournamentMenu>().joinMenu();
    game.the<TournamentsPageController>();
    game.the<MenuUIManager>().setPage(MenuUIManager::Events, "Tournaments/EventsPage");
    game.the<RouteManager>().add(
        "Menu/PlayGame", [&game](const QString&) { game.the<DialogManager>().spawnOnce<PlayGameDialog>(); });
    game.the<RouteManager>().add("ShortOf/ticket", [&game](const QString&) { game.the<TournamentGames>().offerTickets(); });
    addKindRoute(game, "Menu/PhysicalTournament", GameType::Physical);
    addKindRoute(game, "Menu/DeckGrid", GameType::DeckGrid);
    addKindRoute(game, "Menu/NewTournament", GameType::RealTime);
    game.the<MenuUIManager>().offer(MenuUIManager::NewGame, 5, "Menu/PlayGame");
    QObject::connect(&game.the<ArrivalSteps>(), &ArrivalSteps::menuBegins, &game.the<TournamentGames>(),
        &TournamentGames::showLeaderboardOnReturn);
    // The signal comes for both directions of the fade. The current tournament is forgotten only
    // when the curtain is up and the scene is the menu, so it is kept while a game loads.
    QObject::connect(&game.the<Loading>(), &Loading::fadedChanged, &game.the<TournamentGames>(), [&game] {
        const auto& loading = game.the<Loading>(); // behind its curtain a new day may load the game anew
        if (!loading.isFaded() && loading.sceneName() == "Menu") game.the<TournamentGames>().currentTournamentId.reset();
    });
}

void installTournaments(Game& game)
{
    auto& tournaments = game.the<TournamentsManager>();
    game.the<LoginSteps>().add(16, "new tournaments", [&tournaments](const ServerObjectMap& reply) {
        // Lowered before init, so that a flag raised while the reply is being read isn't wiped
        // out.
        tournaments.reloadTournaments = false;
        tournaments.init(reply);
        return true;
    });
    // The |= keeps a raised flag up when a later reply lacks the key. Only the presence of the key
    // counts, not its value.
    QObject::connect(&game.the<AttributionTracker>(), &AttributionTracker::answered, &tournaments,
        [&tournaments](const ServerObjectMap& reply) { tournaments.reloadTournaments |= reply.has("has_new_tournament"); });
    QObject::connect(&game.the<AppStore>(), &AppStore::reported, &tournaments,
        [&tournaments](const StoreReport& report) { tournaments.reloadTournaments |= report.hasNewTournament; });
    tournaments.addContent();
    addTournamentPlaces(game);
}
