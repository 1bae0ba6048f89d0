#include "clan_tournament_manager.h"

#include "clan_manager.h"
#include "clan_tournament_result.h"
#include "data/server_variables.h"
#include "engine/preferences.h"
#include "kit/toast.h"
#include "pages/info_dialog.h"
#include "tournaments/tournament_games.h"

ClanTournamentManager::ClanTournamentManager(Game& game)
    : Component(game)
{
    const auto& tournaments = the<TournamentsManager>();
    connect(&tournaments, &TournamentsManager::initialized, this, &ClanTournamentManager::changed);
    connect(&tournaments, &TournamentsManager::stateChanged, this, &ClanTournamentManager::changed);
}

TournamentController* ClanTournamentManager::clanTournamentController() const
{
    return the<TournamentsManager>().activeClanTournamentController();
}

bool ClanTournamentManager::showScoreLabel() const
{
    return isActive() && clanTournamentController()->data().state != TournamentState::Activated;
}

int ClanTournamentManager::topUserCount() const
{
    return the<ServerVariables>().getValue("top_user_count", 5);
}

bool ClanTournamentManager::reachedLevel() const
{
    return the<ClanManager>().panel() != ClanManager::LowLevel;
}

LeaderboardRewardManager ClanTournamentManager::prizes() const
{
    const TournamentController* tournament = clanTournamentController();
    return tournament ? tournament->leaderboard().value_or(LeaderboardData()).rewardManager : LeaderboardRewardManager();
}

QVariantMap ClanTournamentManager::button() const
{
    const TournamentController* tournament = clanTournamentController();
    if (!tournament) return { { "status", "clan_tournament_not_active_yet" } };
    QVariantMap shown { { "title", tournament->title() }, { "pack", tournament->assetKey() },
        { "status", "tournament_finished" } };
    if (const TournamentData& data = tournament->data(); data.state != TournamentState::Finished) {
        shown["status"] = tournament->isRunning() ? "until_finish_tournament" : "until_start_tournament";
        shown["until"] = QDateTime::fromMSecsSinceEpoch(tournament->isRunning() ? data.finishTime : data.startTime, Qt::UTC);
    }
    return shown;
}

// ---- the ranks last seen

QString ClanTournamentManager::clanRankKey() const
{
    return QString("previous_%1_%2").arg(nameOf(LeaderboardType::ClanTournament)).arg(clanTournamentController()->data().id);
}

QString ClanTournamentManager::memberRankKey() const
{
    return "previous_clan_leaderboard_member_" + QString::number(clanTournamentController()->data().id);
}

void ClanTournamentManager::clearPreviousRanks()
{
    if (!isActive()) return;
    the<Preferences>().remove(clanRankKey());
    the<Preferences>().remove(memberRankKey());
}

// ---- its dialog

void ClanTournamentManager::onClanShow()
{
    if (!isActive() || the<ClanManager>().panel() != ClanManager::Member) return;
    if (!std::exchange(m_isShownOnFirstRequest, true)) showResult();
    const QString seen = "clan_tournament_info_shown_" + QString::number(clanTournamentController()->data().gameDataId);
    if (the<Preferences>().has(seen)) return;
    the<Preferences>().set(seen, 1);
    showInfo();
}

void ClanTournamentManager::showInfo()
{
    InfoDialog::show(game(), GameplayInfoType::ClanTournament, { topUserCount() });
}

void ClanTournamentManager::showResult()
{
    if (!isActive() || !reachedLevel()) return;
    const int id = clanTournamentController()->data().id;
    the<DialogManager>().spawnOnce<ClanTournamentResult>(
        DialogShowOption::OnTop, [id](ClanTournamentResult& dialog) { dialog.tournamentId = id; });
}

void ClanTournamentManager::goToResult()
{
    isActive() ? showResult() : the<Toast>().show("clan_tournament_not_active_yet");
    reportClanButton(game(), "Tournament");
}

// ---- its games

bool ClanTournamentManager::startGame()
{
    const TournamentController* tournament = clanTournamentController();
    if (!tournament) return false;
    if (hasUnfinishedGame && the<ClanManager>().clanData()) {
        reportClanButton(game(), "Play:Continue");
        the<TournamentGames>().startTournamentMatch(tournament->data().id);
        return true;
    }
    const Entrance entrance = the<TournamentGames>().entranceOf(tournament->data().id);
    if (!the<TournamentGames>().playGame(*tournament)) return false;
    if (!entrance.goldenTicketPays) reportClanButton(game(), entrance.free ? "Play:Start:Free" : "Play:Start:Paid");
    return true;
}
