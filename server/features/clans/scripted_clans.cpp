/*
 * Lets scripted players found clans, talk, take challenges, apply and accept, so that one person
 * alone finds clans in use. The clans are founded as the server starts. After that a join, an
 * application or some talk starts a timer, and the timed function looks the clan up again, since
 * it may have changed or ended during the wait. Timers carry a copy of their event. Of its own
 * this code keeps only whether a person has been invited yet.
 */
#include "scripted_clans.h"

#include "clan_affairs.h"
#include "clan_talk.h"
#include "server/core/configuration.h"
#include "server/core/events.h"
#include "server/core/scripted_players.h"
#include "server/core/server.h"
#include "server/hubs/chat/said.h"

using namespace std::chrono_literals;

// Ids count up from 1 in the order of founding, so with fresh counters this is the second row of
// the clans file.
static constexpr int invitingClan = 2;
static constexpr int clanlessApplicants[] = { 1044, 1040 }; // of a high level

namespace {

struct ClanSeeker {
    static constexpr auto key = "clan seeker";
    bool isInvited = false;

    template <class Fields> void fields(Fields& field) { field("is_invited", isInvited); }
};

}

static void foundScriptedClans(Server& server)
{
    ClanRegister clans(server);
    // Only a register without clans is filled, so a restart founds nothing twice.
    if (!clans.all().empty()) return;
    for (const ServerObjectMap& row : serverFile("clans/clans").get<ServerObjectArray>("clans").maps()) {
        const std::vector<int> members = readList<int>(row, "members").value();
        ServerClan clan = clans.found(read<ClanCharter>(row).value(), members.front());
        // `found` has seated the first member alone, as leader. The others are written here
        // directly, without `admit` and its announcements: members 7, 8 and 9 become leader,
        // co-leader and member.
        clan.members = members;
        clans.save(clan);
        for (size_t place = 1; place < members.size(); ++place)
            server.record(members[place]).save(ClanSeat { clan.id, place == 1 ? ClanRole::co_leader : ClanRole::member });
    }
}

/** One of the scripted members says something to a person: small talk of that kind, or a "challenge". */
static void letClanMemberSay(Server& server, int listener, const QString& kind)
{
    const ClanRegister clans(server);
    const auto clan = clans.of(listener);
    if (!clan) return;
    std::vector<int> speakers = clan->members;
    // No words are put into the mouth of a real person, and whoever is muted stays silent here,
    // too.
    std::erase_if(speakers, [&](int member) { return !ScriptedPlayer::find(member) || clans.seatOf(member).muted; });
    if (speakers.empty()) return;
    const int speaker = speakers[server.random().bounded(quint32(speakers.size()))];
    if (kind == "challenge")
        ClanTalk(server, *clan).say(speaker, kind, {});
    else
        ClanTalk(server, *clan).say(speaker, "message", smallTalk(server.record(listener), kind));
}

/** A challenge that no person has taken meanwhile. */
static void letClanMemberTake(Server& server, int challenger, int entry)
{
    const auto clan = ClanRegister(server).of(challenger);
    if (!clan) return;
    // The scripted member who came first takes it. If the reply has an error, nothing is told and
    // no game follows from here.
    const auto taker = std::ranges::find_if(clan->members, [](int member) { return bool(ScriptedPlayer::find(member)); });
    if (taker != clan->members.end() && !ClanTalk(server, *clan).takeChallenge(*taker, entry).has("error"))
        server.tell(ScriptedChallenge { *taker, challenger });
}

static void welcomeToClan(Server& server, const ClanJoined& joined)
{
    if (ScriptedPlayer::find(joined.player)) return;
    server.after(2s, [&server, joined] { letClanMemberSay(server, joined.player, "greeting"); });
    server.after(5s, [&server, joined] { letClanMemberSay(server, joined.player, "challenge"); });
    server.after(90s, [&server, joined] { letClanMemberSay(server, joined.player, "remark"); });
    // `admit` seats a newcomer as a plain member and `found` as leader, so only a founder gets
    // past this line. The applicants then come one by one, after 30 and 60 seconds.
    if (ClanRegister(server).seatOf(joined.player).role != ClanRole::leader) return;
    for (auto delay = 30s; const int applicant : clanlessApplicants) {
        server.after(delay, [&server, joined, applicant] { ClanAffairs(server.record(applicant)).join(joined.clan); });
        delay += 30s;
    }
}

static void answerClanApplication(Server& server, const ClanApplied& applied)
{
    const ClanRegister clans(server);
    const auto clan = clans.find(applied.clan);
    if (!clan) return;
    // The invited player decides on an invitation, the leader on an application. If that is a
    // person, nothing is accepted for them.
    for (const int player : applied.application.isInvite ? std::vector { applied.application.player } : clan->members) {
        const bool decides = applied.application.isInvite || clans.seatOf(player).role == ClanRole::leader;
        if (decides && ScriptedPlayer::find(player))
            ClanAffairs(server.record(player)).acceptApplication(applied.application.id);
    }
}

void addScriptedClans(Server& server)
{
    server.atStart([&server] { foundScriptedClans(server); });
    server.on<ClanJoined>([&server](ClanJoined& joined) { welcomeToClan(server, joined); });
    server.on<ClanApplied>([&server](ClanApplied& applied) {
        server.after(5s, [&server, applied] { answerClanApplication(server, applied); });
    });
    server.on<ClanTalked>([&server](ClanTalked& talked) {
        if (talked.challenge)
            server.after(15s, [&server, talked] { letClanMemberTake(server, talked.player, *talked.challenge); });
        else
            server.after(3s, [&server, talked] { letClanMemberSay(server, talked.player, "answer"); });
    });
}

void noticeClanSeeker(Server& server, int player)
{
    server.after(45s, [&server, player] {
        const ClanRegister clans(server);
        const auto clan = clans.find(invitingClan);
        // Checked after the wait, not before it: the person may have joined a clan in those 45
        // seconds. If several timers are waiting, the first one sets the flag and the others stop
        // here.
        if (!clan || clans.of(player) || server.record(player).load<ClanSeeker>().isInvited) return;
        server.record(player).save(ClanSeeker { true });
        ClanAffairs(server.record(clan->members.front())).invite(player);
    });
}
