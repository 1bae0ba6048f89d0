/*
 * Works out scores, ranks and prizes of clans from the standings of one tournament. The
 * constructor copies the standings into a map by player, and everything else is computed from it
 * on demand. An instance therefore keeps the scores of the moment it was made, while the list of
 * clans is read from the register at each ranking.
 */
#include "clan_contest.h"

#include "server/core/configuration.h"
#include "server/core/server.h"

static std::optional<ServerTournament> visibleClanTournament(Server& server)
{
    for (const ServerTournament& tournament : TournamentSchedule(server).listed())
        if (tournament.series->isForClans() && tournament.isVisible(server.now())) return tournament;
    return {};
}

ClanContest::ClanContest(Server& server)
    : ClanContest(server, visibleClanTournament(server))
{
}

ClanContest::ClanContest(Server& server, const std::optional<ServerTournament>& tournament)
    : m_server(server)
    , m_tournament(tournament)
{
    // The map stays empty without a tournament or before its start, so each member then counts
    // with 0.
    if (!tournament || server.now() < tournament->start) return;
    for (const Standing& standing : TournamentField(server, *tournament).standings())
        m_scores[standing.player] = standing.score;
}

std::vector<ClanContest::Standing> ClanContest::members(const ServerClan& clan) const
{
    std::vector<Standing> members;
    for (const int member : clan.members)
        members.push_back({ member, m_scores.contains(member) ? m_scores.at(member) : 0 });
    // Stable, so that members with equal scores keep their order in the clan, and the choice of
    // the best doesn't change between calls.
    std::ranges::stable_sort(members, std::greater(), &Standing::score);
    return members;
}

std::vector<ClanContest::Standing> ClanContest::topMembers(const ServerClan& clan) const
{
    std::vector<Standing> top = members(clan);
    // Without the minimum, resize would fill up a small clan with blank standings: 3 members with
    // a limit of 5 stay 3.
    top.resize(std::min(top.size(), size_t(serverVariable("top_user_count").toInt())));
    return top;
}

int ClanContest::scoreOf(const ServerClan& clan) const
{
    int sum = 0;
    for (const Standing& member : topMembers(clan))
        sum += member.score;
    return sum;
}

// A member with a score of 0 adds nothing and isn't needed, even when among the top members.
bool ClanContest::needs(const ServerClan& clan, int member) const
{
    return m_tournament && m_tournament->isRunning(m_server.now())
        && std::ranges::any_of(
            topMembers(clan), [member](const Standing& it) { return it.player == member && it.score > 0; });
}

std::vector<ServerClan> ClanContest::ranking() const
{
    std::vector<ServerClan> clans = ClanRegister(m_server).all();
    // Clans with equal scores stay in the order of the register.
    std::ranges::stable_sort(clans, std::greater(), [this](const ServerClan& clan) { return scoreOf(clan); });
    return clans;
}

int ClanContest::rankOf(const ServerClan& clan) const
{
    const std::vector<ServerClan> clans = ranking();
    // Ranks begin at 1, so the first place in the list gets the 1 added here.
    return int(std::ranges::find(clans, clan.id, &ServerClan::id) - clans.begin()) + 1;
}

ServerObjectMap ClanContest::told(const ServerClan& clan) const
{
    return ClanRegister::told(clan).put("score", qint64(scoreOf(clan)));
}

ServerObjectArray ClanContest::told(const std::vector<Standing>& members) const
{
    ServerObjectArray list;
    for (const Standing& member : members) {
        const ClanSeat seat = ClanRegister(m_server).seatOf(member.player);
        auto card = m_server.record(member.player).profile().put("score", member.score);
        list.add(card.put("user_rank", nameOf(seat.role)).put("is_muted", seat.muted));
    }
    return list;
}

ServerObjectMap ClanContest::leaderboardFor(PlayerRecord& player) const
{
    if (!m_tournament || m_server.now() < m_tournament->start) return {};
    ServerObjectArray clans;
    // Equal scores still get different ranks, since the rank is just the place in the list.
    for (qint64 rank = 0; const ServerClan& clan : ranking())
        clans.add(told(clan).put("rank", ++rank));

    const TournamentField field(m_server, *m_tournament);
    auto reply = ServerObjectMap().put("clanLeaderboard", clans).put("has_active_game", field.hasUnfinishedGame(player));
    // The key is left out, not set to false, when no prize waits.
    return field.prizeWaitsFor(player.id()) ? reply.put("hasReward", true) : reply;
}

// Needs a tournament, so it is for an instance that was made with one.
void ClanContest::givePrizes() const
{
    TournamentField field(m_server, *m_tournament);
    for (int rank = 1; const ServerClan& clan : ranking()) {
        // Two places decide a prize: the member's within the clan and the clan's among all. The
        // second scorer of the best clan gets position 2 and rank 1. Members come best first, so
        // those without a score are at the end and leave no gaps.
        for (int position = 1; const Standing& member : members(clan))
            if (member.score > 0) field.givePrize(member.player, position++, rank);
        ++rank;
    }
}
