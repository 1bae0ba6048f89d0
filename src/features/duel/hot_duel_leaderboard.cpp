#include "hot_duel_leaderboard.h"

#include "engine/after.h"
#include "engine/preferences.h"
#include "link/analytics.h"
#include "realtime_select_table_dialog.h"
#include "tournaments/tournament_games.h"

void HotDuelLeaderboard::start()
{
    BaseLeaderboard::start();
    if (std::exchange(the<DuelMemory>().showTableDialog, false) && phase() == Running)
        after(*this, 0, [this] { RealtimeSelectTableDialog::show(game(), tournamentId); });
}

void HotDuelLeaderboard::onClickPlay()
{
    if (!controller() || !the<TournamentGames>().admits(*controller())) return;
    RealtimeSelectTableDialog::show(game(), tournamentId);
    the<TournamentsManager>().saveLastClickedTournamentId(tournamentId);
}

void HotDuelLeaderboard::onButtonGetRewards()
{
    the<Preferences>().set(QString("Realtime_reward_button_clicked_%1").arg(tournamentId), 1);
    BaseLeaderboard::onButtonGetRewards();
}

void HotDuelLeaderboard::close()
{
    if (isOpen()) the<Analytics>().desingEvent("HotDuel:Buttons:Leaderboard:Close");
    BaseLeaderboard::close();
}
