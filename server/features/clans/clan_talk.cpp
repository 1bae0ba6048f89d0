/*
 * Keeps the chat of one clan as a list in the server's common record, under the clan's id. The
 * constructor loads the list, and each change is made to that copy and saved whole. New entries
 * and taken challenges are then pushed to all members, while reports are only saved. An instance
 * is meant for one request, since saving an old copy would undo what another has added.
 */
#include "clan_talk.h"

#include "server/core/configuration.h"
#include "server/core/server.h"
#include "server/hubs/chat/said.h"
#include "wire/json.h"

// A member can report an entry only once, so these are different members.
static constexpr size_t reportsForABan = 3;

namespace {

struct ClanEntries {
    static constexpr auto key = "clan talk";
    std::vector<ClanEntry> list;

    template <class Fields> void fields(Fields& field) { field("entries", list); }
};

}

ClanTalk::ClanTalk(Server& server, const ServerClan& clan)
    : m_server(server)
    , m_clan(clan)
    , m_entries(server.commonRecord().load<ClanEntries>(QString::number(clan.id)).list)
{
}

void ClanTalk::save()
{
    m_server.commonRecord().save(ClanEntries { m_entries }, QString::number(m_clan.id));
}

// The sender's id gives way to the sender's present profile, and the reporters are kept from the
// members.
ServerObjectMap ClanTalk::told(const ClanEntry& entry) const
{
    ServerObjectMap map = write(entry);
    map.remove("sender");
    map.remove("reporters");
    return map.put("user_data", m_server.record(entry.sender).profile());
}

void ClanTalk::passOn(const ClanEntry& entry) const
{
    const auto push = ServerObjectMap().put("message", told(entry));
    for (const int member : m_clan.members)
        m_server.record(member).push("CLAN_ChatMessage", push);
}

ServerObjectArray ClanTalk::history() const
{
    ServerObjectArray list;
    for (const ClanEntry& entry : m_entries)
        list.add(told(entry));
    return list;
}

void ClanTalk::say(int sender, const QString& type, const QString& content, int uid)
{
    ClanRegister clans(m_server);
    // The role is the one held at the time of writing; a later promotion doesn't change old
    // entries.
    m_entries.push_back({ clans.nextId(), uid, sender, type, content, clans.seatOf(sender).role, m_server.now() });
    // One entry comes in and at most one goes out: with a limit of 50, the 51st pushes out the
    // oldest.
    if (std::ssize(m_entries) > serverVariable("clan_chat_history_count").toInt()) m_entries.erase(m_entries.begin());
    save();
    passOn(m_entries.back());
}

ServerObjectMap ClanTalk::send(int member, const ServerObjectMap& message)
{
    const ClanSeat seat = ClanRegister(m_server).seatOf(member);
    // Muting lasts until it is lifted, a ban ends by itself.
    if (seat.muted || seat.bannedUntil > m_server.now()) return refuse("user_clan_muted").put("message", message);

    const auto type = message.get<QString>("message_type");
    // A challenge has to begin without content, since takeChallenge takes any content as a sign
    // that it is gone.
    const auto content = type == "challenge" ? QString() : message.get<QString>("content");
    // Only the check sees a sticker with asterisks; what is kept and passed on still has its
    // underscores.
    const Said said { member, type, type == "sticker" ? QString(content).replace('_', '*') : content };
    if (const QString flaw = type == "challenge" ? QString() : said.flaw(m_server); !flaw.isEmpty()) return refuse(flaw);
    say(member, type, content, message.get<qint32>("uid"));
    // The new entry is the last in the list after say, which is where its id comes from.
    m_server.tell(ClanTalked { member, m_clan.id, type == "challenge" ? std::optional(m_entries.back().id) : std::nullopt });
    return accept();
}

ServerObjectMap ClanTalk::takeChallenge(int member, int entryId)
{
    const auto entry = std::ranges::find(m_entries, entryId, &ClanEntry::id);
    if (entry == m_entries.end() || entry->type != "challenge" || !entry->content.isEmpty())
        return refuse("invalid_request");
    if (entry->sender == member) return refuse("clan_own_challenge");
    // The profile of the member who takes it fills the content. This marks the challenge as taken,
    // so only the first one gets it.
    entry->content = QString::fromUtf8(toJsonText(m_server.record(member).profile()));
    save();
    passOn(*entry);
    return {};
}

ServerObjectMap ClanTalk::report(int member, int entryId)
{
    const auto entry = std::ranges::find(m_entries, entryId, &ClanEntry::id);
    // A report of one's own entry is accepted too, and changes nothing.
    if (entry == m_entries.end() || entry->sender == member) return accept(); // nothing is left to look into
    if (std::ranges::count(entry->reporters, member)) return refuse("chat_reported_previously");
    entry->reporters.push_back(member);
    save();

    ClanRegister clans(m_server);
    ClanSeat seat = clans.seatOf(entry->sender);
    seat.bannedUntil = m_server.now() + serverVariable("clan_ban_interval_sec").toLongLong() * 1000;
    // Exactly the third report bans, so a fourth doesn't prolong it. A sender who has left this
    // clan since is not touched.
    if (entry->reporters.size() == reportsForABan && seat.clan == m_clan.id)
        clans.reseat(m_clan, entry->sender, seat, "ban");
    return accept();
}
