/*
 * Stores each clan in the common record under its id, and each player's seat in that player's own
 * record. Membership is thus held twice, in the clan's list and in the seat, and `found`, `admit`
 * and `dismiss` change both. They save the clan before the seat, and tell the rest of the server
 * after that.
 */
#include "server_clan.h"

#include "clan_talk.h"
#include "server/core/server.h"

namespace {

struct ClanCounters {
    static constexpr auto key = "clan counters";
    int clans = 0, others = 0;

    template <class Fields> void fields(Fields& field)
    {
        field("clans", clans);
        field("others", others);
    }
};

}

std::optional<ServerClan> ClanRegister::find(int id) const
{
    // A seat without a clan has 0 here, so `of` gives nothing for such a player.
    if (id <= 0) return {};
    const auto clan = m_server.commonRecord().load<ServerClan>(QString::number(id));
    // Having no members is what marks a clan as absent. That covers an id not yet given as well as
    // a clan whose last member has left.
    return clan.members.empty() ? std::nullopt : std::optional(clan);
}

int ClanRegister::lastClan() const
{
    // The counter may lag behind the clans: at 0, with clans 1 to 3 kept, the loop ends at 3 and
    // the next clan becomes 4.
    int last = m_server.commonRecord().load<ClanCounters>().clans;
    while (find(last + 1)) // as is so when the counters have begun anew
        ++last;
    return last;
}

std::vector<ServerClan> ClanRegister::all() const
{
    std::vector<ServerClan> clans;
    for (int id = 1, last = lastClan(); id <= last; ++id)
        if (const auto clan = find(id)) clans.push_back(*clan);
    return clans;
}

ClanSeat ClanRegister::seatOf(int player) const
{
    return m_server.record(player).load<ClanSeat>();
}

void ClanRegister::save(const ServerClan& clan)
{
    m_server.commonRecord().save(clan, QString::number(clan.id));
}

int ClanRegister::nextId()
{
    auto counters = m_server.commonRecord().load<ClanCounters>();
    ++counters.others;
    m_server.commonRecord().save(counters);
    return counters.others;
}

ServerObjectMap ClanRegister::told(const ServerClan& clan)
{
    return write(clan.charter).put("id", clan.id).put("member_count", qint64(clan.members.size()));
}

void ClanRegister::tellMembers(const ServerClan& clan) const
{
    for (const int member : clan.members)
        m_server.record(member).push("CLAN_UpdateClanData", ServerObjectMap().put("clan_data", told(clan)));
}

ServerClan ClanRegister::found(const ClanCharter& charter, int leader)
{
    auto counters = m_server.commonRecord().load<ClanCounters>();
    counters.clans = lastClan() + 1;
    const ServerClan clan { counters.clans, charter, { leader } };
    m_server.commonRecord().save(counters);
    save(clan);
    m_server.record(leader).save(ClanSeat { clan.id, ClanRole::leader });
    m_server.tell(ClanJoined { leader, clan.id });
    return clan;
}

void ClanRegister::admit(ServerClan& clan, int player)
{
    clan.members.push_back(player);
    std::erase_if(clan.applications, [player](const ClanApplication& it) { return it.player == player; });
    const bool muted = std::erase(clan.leftMuted, player) > 0;
    save(clan);
    // The role is left at its default, member. The ban is carried over, so that changing clans
    // does not lift it.
    reseat(clan, player, { .clan = clan.id, .muted = muted, .bannedUntil = seatOf(player).bannedUntil }, "join");
    m_server.tell(ClanJoined { player, clan.id });
}

void ClanRegister::dismiss(ServerClan& clan, int player, const QString& why)
{
    // Read before `reseat` overwrites it, as the mute, the ban and the old role are needed below.
    const ClanSeat seat = seatOf(player);
    std::erase(clan.members, player);
    if (seat.muted) clan.leftMuted.push_back(player);
    save(clan);
    reseat(clan, player, { .bannedUntil = seat.bannedUntil }, why);
    // The player is no longer in the list that `tellMembers` goes through, so they get an empty
    // update of their own.
    m_server.record(player).push("CLAN_UpdateClanData", {});
    m_server.tell(ClanLeft { player });
    if (seat.role != ClanRole::leader || clan.members.empty()) return;

    // Roles compare in the order of the enum, and among equals the first in the list wins, who
    // came earliest. If 5 is a member and 8 and 9 are co-leaders, 8 follows.
    const int heir = *std::ranges::min_element(clan.members, {}, [this](int member) { return seatOf(member).role; });
    reseat(clan, heir, { clan.id, ClanRole::leader }, "promote");
}

void ClanRegister::reseat(const ServerClan& clan, int player, const ClanSeat& seat, const QString& what)
{
    m_server.record(player).save(seat);
    ClanTalk(m_server, clan).say(player, "announcement", what);
    tellMembers(clan);
}
