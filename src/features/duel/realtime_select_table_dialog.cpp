#include "realtime_select_table_dialog.h"

#include "data/lookup.h"
#include "data/resource_holdings.h"
#include "hot_duel_start_page.h"
#include "kit/dialog_manager.h"
#include "kit/route_manager.h"
#include "kit/toast.h"
#include "link/analytics.h"
#include "realtime_game_manager.h"
#include "tournaments/tournament_games.h"
#include "tournaments/tournaments_manager.h"

static constexpr int lastTableIcon = 2;

RealtimeSelectTableDialog::RealtimeSelectTableDialog()
    : BaseDialog("Duel/TablesView")
{
}

void RealtimeSelectTableDialog::show(Game& game, int tournamentId)
{
    game.the<DialogManager>().spawnOnce<RealtimeSelectTableDialog>(
        DialogShowOption::OnTop, [tournamentId](RealtimeSelectTableDialog& dialog) { dialog.initTables(tournamentId); });
}

void RealtimeSelectTableDialog::startHotDuel(Game& game)
{
    const auto& tournaments = game.the<TournamentsManager>();
    const auto* tournament = tournaments.getTournamentControllerById(game.the<TournamentGames>().currentTournamentId);
    if (!tournament || tournament->gameType() != GameType::RealTime)
        tournament = tournaments.firstHotDuelTournamentController();
    const auto& tables = game.the<RealtimeGameManager>();
    if (!tournament || !tournament->isRunning() || tables.getRealtimeGameTablesByTournamentId(tournament->data().id).empty())
        return game.the<Toast>().show("no_tournament");
    show(game, tournament->data().id);
}

void RealtimeSelectTableDialog::initTables(int tournamentId)
{
    for (const RealtimeGameTable& table : the<RealtimeGameManager>().getRealtimeGameTablesByTournamentId(tournamentId))
        m_tables.emplace_back(table, std::min(int(m_tables.size()), lastTableIcon));
    m_ticketsShown = ticketsDue();
    connect(&the<TournamentsManager>(), &TournamentsManager::stateChanged, this, [=, this](int id, TournamentState state) {
        if (id == tournamentId && state != TournamentState::Started) close();
    });
}

/** A golden ticket may run out while the player chooses. */
void RealtimeSelectTableDialog::update(double)
{
    const int due = ticketsDue();
    if (std::exchange(m_ticketsShown, due) != due) emit changed();
}

QVariantList RealtimeSelectTableDialog::tables() const
{
    QVariantList cards;
    for (const DuelTableChoice& choice : m_tables) {
        QVariantMap card = choice.card(game());
        card["tickets"] = choice.ticketsDue(game());
        cards << card;
    }
    return cards;
}

void RealtimeSelectTableDialog::onClickTable(int index)
{
    const auto choice = elementAt(m_tables, index);
    if (!choice) return; // it has gone under the finger
    the<Analytics>().desingEvent(QString("HotDuel:Buttons:Leaderboard:Tables:%1").arg(choice->table.id));
    if (!the<UserResourceManager>().gem->covers(choice->table.entrance)) return the<RouteManager>().open("Shop/InGame");
    const auto* tournament = the<TournamentsManager>().getTournamentControllerById(choice->table.tournamentId);
    if (tournament && !the<TournamentGames>().admits(*tournament)) return; // not every way here has asked
    close();
    HotDuelStartPage::show(game(), std::make_shared<DuelTableChoice>(*choice));
}
