/*
 * Checks and carries out what one player does about clans. The constructor reads the player's seat
 * and clan once, and each method then either refuses with a reason or makes its change through the
 * register. A request to join a closed clan and an invitation both end as a stored application,
 * which acceptApplication later turns into membership after checking again. Refusals come before
 * changes, so a refused request leaves the clan as it was.
 */
#include "clan_affairs.h"

#include "clan_contest.h"
#include "server/core/configuration.h"
#include "server/core/scripted_players.h"
#include "server/core/server.h"
#include "server/hubs/chat/private_chats.h"
#include "server/hubs/studio/platform_accounts.h"
#include "wire/json.h"

#include <QRegularExpression>

// How long a kicked player is kept from joining the same clan again.
static constexpr qint64 exileMilliseconds = 24 * 3600'000;
// Logos are numbered from 0, so 15 is the last valid one.
static constexpr int clanLogoCount = 16;

// Reads a number among the server variables that start with "clan_". Text that is no number counts
// as 0.
static int clanSetting(const QString& name)
{
    return serverVariable("clan_" + name).toInt();
}

// Each of the later members is read through an earlier one: the seat needs the register, and the
// clan needs the seat. They are initialised in the order of their declaration in the class, so
// that order has to stay.
ClanAffairs::ClanAffairs(const PlayerRecord& player)
    : m_player(player)
    , m_server(player.server())
    , m_clans(m_server)
    , m_seat(m_clans.seatOf(player.id()))
    , m_clan(m_clans.find(m_seat.clan))
{
}

// Scripted players have no account to link and count as linked.
bool ClanAffairs::isLinked() const
{
    return ScriptedPlayer::find(m_player.id()) || !m_server.the<PlatformAccounts>().nameOf(m_player.id()).isEmpty();
}

// ---- founding

static QString flawOfCharter(const ClanCharter& charter)
{
    // A name needs one character that isn't a space and may hold neither # nor control characters.
    // A description may be empty and may have line breaks, but no other control characters.
    static const QRegularExpression name(R"(\A(?=.*\S)[^#\p{Cc}]+\z)"), description(R"(\A[\n\P{Cc}]*\z)");
    if (!name.match(charter.name).hasMatch() || charter.name.size() > clanSetting("max_name_length"))
        return "inappropriate_name";
    if (!description.match(charter.description).hasMatch() || charter.description.size() > clanSetting("max_desc_length"))
        return "inappropriate_description";
    const bool isKnown = (charter.isOpen() || charter.type == "close") && charter.logo >= 0 && charter.logo < clanLogoCount;
    return isKnown ? "" : "invalid_request";
}

static ServerObjectMap levelRefusal(int level)
{
    return refuse("clan_required_higher_level").put("required_level", level);
}

ServerObjectMap ClanAffairs::create(const ClanCharter& charter)
{
    if (!isLinked()) return refuse("account_not_linked");
    if (m_clan) return refuse("user_has_clan");
    if (m_player.level() < clanSetting("required_level")) return levelRefusal(clanSetting("required_level"));
    if (const QString flaw = flawOfCharter(charter); !flaw.isEmpty()) return refuse(flaw);
    // Charged after all other checks, so that a refusal costs nothing.
    if (!m_player.charge("gem", clanSetting("create_gem_cost"))) return refuse("pay_price_error");
    return accept().put("clan_data", ClanRegister::told(m_clans.found(charter, m_player.id())));
}

// Only the leader may do this, while inviting asks merely for a seat that leads. The new charter
// replaces the old one whole and goes through the same checks as at the founding.
ServerObjectMap ClanAffairs::edit(const ClanCharter& charter)
{
    if (!m_clan || m_seat.role != ClanRole::leader) return refuse("leader_access_denied");
    if (const QString flaw = flawOfCharter(charter); !flaw.isEmpty()) return refuse(flaw);
    m_clan->charter = charter;
    m_clans.save(*m_clan);
    m_clans.tellMembers(*m_clan);
    return accept().put("clan_data", ClanRegister::told(*m_clan));
}

// ---- coming in

static std::optional<ServerObjectMap> seatRefusal(const ClanSeat& seat, const ServerClan& clan)
{
    // Clan 0 stands for no clan at all.
    if (seat.clan == 0) return {};
    return refuse(seat.clan == clan.id ? "user_already_joined" : "user_has_clan");
}

static bool isFullClan(const ServerClan& clan)
{
    // Not a test for equality, so a clan also counts as full if the limit is lowered below its
    // size.
    return std::ssize(clan.members) >= clanSetting("max_user_count");
}

// What keeps a player out of a clan, for join and acceptApplication alike. The player may be
// somebody other than the one acting, so seat and level are read by id. The higher of both levels
// counts: if the clan asks for 3 and the server for 5, it is 5.
std::optional<ServerObjectMap> ClanAffairs::obstacle(const ServerClan& clan, int player) const
{
    if (const auto refusal = seatRefusal(m_clans.seatOf(player), clan)) return refusal;
    const int level = std::max(clan.charter.requiredLevel, clanSetting("required_level"));
    return m_server.record(player).level() < level ? std::optional(levelRefusal(level)) : std::nullopt;
}

ServerObjectMap ClanAffairs::join(int clanId)
{
    if (!isLinked()) return refuse("account_not_linked");
    auto clan = m_clans.find(clanId);
    if (!clan) return refuse("invalid_request");
    if (const auto refusal = obstacle(*clan, m_player.id())) return *refusal;
    // An exile that has run out may still be in the list, since the list is only tidied at the
    // next kick. Hence the look at the time.
    for (const ClanExile& exile : clan->exiles)
        if (exile.player == m_player.id() && exile.until > m_server.now()) return refuse("clan_kicked_previously");
    // Comes before the split into open and closed, so a full clan takes no requests either.
    if (isFullClan(*clan)) return refuse("clan_is_full");
    if (!clan->charter.isOpen()) return apply(*clan, m_player.id(), false);
    m_clans.admit(*clan, m_player.id());
    return accept().put("clan_data", ClanRegister::told(*clan));
}

ServerObjectMap ClanAffairs::invite(int player)
{
    if (!m_seat.leads()) return refuse("leader_access_denied");
    if (m_server.record(player).profile().isEmpty()) return refuse("invalid_request");
    // Only the seat is checked here. The level of the invited player is checked once the
    // invitation is accepted.
    if (const auto refusal = seatRefusal(m_clans.seatOf(player), *m_clan)) return *refusal;
    return apply(*m_clan, player, true);
}

/** Whoever may accept it gets it as a private message. */
ServerObjectMap ClanAffairs::apply(ServerClan& clan, int player, bool isInvite)
{
    // An invitation and a request of the same player are different things, and one doesn't block
    // the other.
    for (const ClanApplication& open : clan.applications)
        if (open.player == player && open.isInvite == isInvite) return refuse("request_already_sent");
    const ClanApplication application { m_clans.nextId(), player, isInvite };
    clan.applications.push_back(application);
    // Saved before anybody hears of it, because the message carries the id by which
    // acceptApplication looks for it.
    m_clans.save(clan);

    auto text = ServerObjectMap().put("req_id", application.id).put("clan_id", clan.id);
    text.put("clan_name", clan.charter.name).put("is_invite", isInvite);
    const Said said { m_player.id(), "join_clan_request", QString::fromUtf8(toJsonText(text)), m_server.now() };
    // An invitation goes to the invited player alone, a request to each member whose seat leads.
    for (const int receiver : isInvite ? std::vector { player } : clan.members)
        if (isInvite || m_clans.seatOf(receiver).leads()) PrivateChats(m_server.record(receiver)).receive(said);
    m_server.tell(ClanApplied { clan.id, application });
    return accept();
}

ServerObjectMap ClanAffairs::acceptApplication(int id)
{
    if (!isLinked()) return refuse("account_not_linked");
    // The request names only the application, so every clan is searched for it.
    for (ServerClan& clan : m_clans.all()) {
        const auto found = std::ranges::find(clan.applications, id, &ClanApplication::id);
        if (found == clan.applications.end()) continue;
        const int player = found->player;
        // Somebody else's invitation is answered as if it didn't exist.
        if (found->isInvite && player != m_player.id()) break;
        if (!found->isInvite && !(m_seat.clan == clan.id && m_seat.leads())) return refuse("leader_access_denied");
        // Time may have passed since the application: the player may have found another clan, or
        // this one may have filled up.
        if (const auto refusal = obstacle(clan, player)) return *refusal;
        if (isFullClan(clan)) return refuse("clan_is_full");
        m_clans.admit(clan, player);
        return accept();
    }
    return refuse("invalid_request");
}

// ---- within

ServerObjectMap ClanAffairs::leave()
{
    if (!m_clan) return refuse("not_member_of_any_clan");
    // A member whose score counts in the running tournament has to stay until it is over.
    if (ClanContest(m_server).needs(*m_clan, m_player.id())) return refuse("top_member_cant_leave");
    m_clans.dismiss(*m_clan, m_player.id(), "leave");
    return accept();
}

ServerObjectMap ClanAffairs::take(Measure measure, int member)
{
    ClanSeat seat = m_clans.seatOf(member);
    if (!m_clan || seat.clan != m_clan->id) return refuse("not_member_of_any_clan");
    // A lower value is a higher rank. Equal ranks are refused as well, and so is a measure against
    // oneself.
    if (m_seat.role >= seat.role) return refuse("leader_access_denied"); // only over lower ranks

    if (measure == Measure::Kick) {
        if (ClanContest(m_server).needs(*m_clan, member)) return refuse("top_member_cant_leave");
        // Old exiles are cleared away here, so that the list doesn't grow forever. The new one has
        // to be in the clan before dismiss is called, as nothing saves the clan here afterwards.
        std::erase_if(m_clan->exiles, [this](const ClanExile& it) { return it.until <= m_server.now(); });
        m_clan->exiles.push_back({ member, m_server.now() + exileMilliseconds });
        m_clans.dismiss(*m_clan, member, "kick");
    } else if (measure == Measure::Mute) {
        // The same request mutes and unmutes.
        seat.muted = !seat.muted;
        m_clans.reseat(*m_clan, member, seat, seat.muted ? "mute" : "unmute");
    } else {
        if (m_seat.role != ClanRole::leader) return refuse("leader_access_denied");
        const ClanRole role = measure == Measure::Promote ? ClanRole::co_leader : ClanRole::member;
        // The exchange sets the new role and yields the old one. If both are the same, as when a
        // co-leader is promoted, there is nothing to change.
        if (std::exchange(seat.role, role) == role) return refuse("invalid_request");
        m_clans.reseat(*m_clan, member, seat, nameOf(measure).toLower());
    }
    return accept();
}

ServerObjectMap ClanAffairs::sendLeaderMessage(const QString& text)
{
    // The setting is in seconds, and anyone but the leader waits twice as long: 60 gives 60,000 ms
    // for the leader and 120,000 for others.
    const qint64 pause = clanSetting("leader_message_interval") * (m_seat.role == ClanRole::leader ? 1000LL : 2000LL);
    const qint64 grace = 2000; // the game counts in whole seconds
    // With a pause of 60,000 ms, a message is early until 58,000 ms after the last one.
    const bool isEarly = m_server.now() + grace < m_seat.leaderMessageAt + pause;
    const Said said { m_player.id(), "message", text.simplified(), m_server.now() };
    // Has to come before the refusals: the same text within the pause is taken for a repeat and
    // accepted without being sent again.
    if (m_seat.leads() && isEarly && said.message == m_seat.leaderMessage) return accept(); // its reply was lost
    if (!m_seat.leads()) return refuse("leader_access_denied");
    if (isEarly) return refuse("leader_message_too_early");
    if (const QString flaw = said.flaw(m_server); !flaw.isEmpty()) return refuse(flaw);

    for (const int member : m_clan->members)
        if (member != m_player.id()) PrivateChats(m_server.record(member)).receive(said);
    // The time and the text are what the next call compares with, and m_seat itself can't be
    // changed.
    ClanSeat seat = m_seat;
    seat.leaderMessageAt = m_server.now();
    seat.leaderMessage = said.message;
    m_player.save(seat);
    return accept();
}
