#include "clan_tournament_result.h"

#include "clan_manager.h"
#include "clan_popup.h"
#include "clan_tournament_manager.h"
#include "link/service.h"

namespace {

struct ClanLeaderboardReply {
    std::optional<bool> hasActiveGame;
    std::vector<ClanData> clans;

    template <class Fields> void fields(Fields& field)
    {
        field("has_active_game", hasActiveGame);
        field("clanLeaderboard", goodOnes(clans));
    }
};

}

static void bookClanLeaderboard(Game& game, const ClanLeaderboardReply& reply, const ServerObjectMap&)
{
    if (reply.hasActiveGame) game.the<ClanTournamentManager>().hasUnfinishedGame = *reply.hasActiveGame;
    for (const ClanData& clan : reply.clans)
        if (game.the<ClanManager>().isOwn(clan.id)) game.the<ClanManager>().setScore(clan.score);
}

static const Command<ClanLeaderboardReply> clanLeaderboardCommand {
    clanTournamentQuestion("ClanTour_GetLeaderboard"),
    bookClanLeaderboard,
};

ClanTournamentResult::ClanTournamentResult()
    : LeaderboardScreen("Clans/ClanTournamentView")
{
}

void ClanTournamentResult::start()
{
    LeaderboardScreen::start();
    the<TournamentsManager>().saveLastClickedTournamentId(tournamentId);
    connect(&the<ClanManager>(), &ClanManager::clanChanged, this, &ClanTournamentResult::refresh);
}

Routine ClanTournamentResult::onShowLeaderboard()
{
    const bool isFinal = std::exchange(m_sawItRunning, phase() == Running) && phase() == Finished;
    const auto told = co_await ask(game(), clanLeaderboardCommand);
    if (!told) { // whether a game goes on isn't known, so none can be offered
        tellClanLoss(game(), told);
        co_return close();
    }
    m_clans = told->clans;
    m_hasReward = told.reply.has("clanLeaderboard") && told.reply.has("hasReward");
    leaderboardReceived();
    if (isFinal && m_hasReward) the<Service>().reload();
}

/** Without clans it shows ten empty places. */
void ClanTournamentResult::leaderboardReceived()
{
    const auto& clans = the<ClanManager>();
    const LeaderboardRewardManager table = prizes();
    RankingList::Rows rows;
    QVariantList records;
    for (int row = 0; row < (m_clans.empty() ? 10 : std::ssize(m_clans)); ++row) {
        QVariantMap record { { "id", -1 }, { "name", "???" }, { "logo", row + 1 } };
        rows.ranks.push_back(m_clans.empty() ? row + 1 : m_clans[size_t(row)].rank);
        if (!m_clans.empty()) record = clans.rowOf(m_clans[size_t(row)]);
        record["wins"] = !table.getGroupRewards(row + 1).empty();
        records << record;
        if (!record.value("mine").toBool()) continue;
        rows.own = row;
        requestActiveLeaderboardBundle(game(), rows.ranks.back(), LeaderboardType::ClanTournament);
    }
    if (const auto& tournament = the<ClanTournamentManager>(); tournamentId > 0 && tournament.isActive())
        rows.memoryKey = tournament.clanRankKey();
    rows.record = [records](int row) { return records[row]; };
    show(std::move(rows));
}

ClanTournamentResult::Offer ClanTournamentResult::offer() const
{
    if (isWaiting()) return Nothing;
    if (phase() == PreStart) return NotYetStarted;
    if (phase() == Finished) return m_hasReward ? Prize : Over;
    if (!the<ClanManager>().clanData()) return NoClan;
    return the<ClanTournamentManager>().hasUnfinishedGame ? Continue : Play;
}

void ClanTournamentResult::onClick()
{
    if (offer() == NoClan) close(); // the list of clans lies beneath
    if (the<ClanTournamentManager>().startGame()) close();
}

void ClanTournamentResult::onClickedClan(int clanId)
{
    const auto clan = std::ranges::find(m_clans, clanId, &ClanData::id);
    if (clan != m_clans.end()) ClanPopup::showClan(game(), *clan, true);
}

void ClanTournamentResult::onClickInfo()
{
    the<ClanTournamentManager>().showInfo();
}
