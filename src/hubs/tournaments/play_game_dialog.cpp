#include "play_game_dialog.h"

#include "kit/route_manager.h"
#include "tournaments_manager.h"

PlayGameDialog::PlayGameDialog()
    : BaseDialog("Tournaments/PlayGameView")
{
}

void PlayGameDialog::start()
{
    const int promotionTournamentsCount = 2;
    const auto& manager = the<TournamentsManager>();
    if (const TournamentController* duel = manager.firstHotDuelTournamentController()) m_others << duel->data().id;
    const TournamentController* world = manager.getTournamentControllerById(TournamentsManager::diceWorldAssetId);
    if (world && world->isRunning()) m_others << TournamentsManager::diceWorldAssetId;
    for (const TournamentController* tournament : manager.getPlayGameDialogTournaments())
        if (m_hottest.size() < promotionTournamentsCount) m_hottest << tournament->data().id;
}

void PlayGameDialog::playOnline()
{
    close();
    the<RouteManager>().open("Match/New");
}
