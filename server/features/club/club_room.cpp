/*
 * Runs the club: who is in, what is said, and who is thrown out. Changes are pushed to the people
 * in `m_people`, which `keepPeople` copies to the common record so that `reopen` can restore it.
 * All talk ends in `say`, which keeps and pushes it; people get there through the checks of
 * `send`, the regulars through `letRegularSay`. While anybody is in, `lookAround` schedules itself
 * again and again and removes those whose session is gone.
 */
#include "club_room.h"

#include "server/core/configuration.h"
#include "server/core/server.h"

using namespace std::chrono_literals;

static constexpr int regulars[] = { 51, 52, 54, 55, 1003 }; // scripted players who are always in
// 600,000 ms, which is ten minutes.
static constexpr qint64 banMilliseconds = 10 * 60'000;

namespace {

struct ClubTalk {
    static constexpr auto key = "club talk";
    std::vector<Said> recent;

    template <class Fields> void fields(Fields& field) { field("recent", recent); }
};

struct ClubPeople {
    static constexpr auto key = "club people";
    std::vector<int> ids;

    template <class Fields> void fields(Fields& field) { field("ids", ids); }
};

// Lies in the player's own record, so that leaving and joining again clears neither the reports
// nor the ban.
struct ClubConduct {
    static constexpr auto key = "club conduct";
    std::vector<int> reporters;
    qint64 bannedUntil = 0;

    template <class Fields> void fields(Fields& field)
    {
        field("reporters", reporters);
        field("banned_until", bannedUntil);
    }
};

}

void ClubRoom::reopen()
{
    for (const int id : m_server.commonRecord().load<ClubPeople>().ids)
        m_people.insert(id);
    // Set together with the timer, so that a `join` before the first look does not start a second
    // round of looks.
    m_isLooking = !m_people.empty();
    if (m_isLooking) m_server.after(5s, [this] { lookAround(); });
}

void ClubRoom::keepPeople() const
{
    m_server.commonRecord().save(ClubPeople { { m_people.begin(), m_people.end() } });
}

ServerObjectArray ClubRoom::members() const
{
    ServerObjectArray members;
    for (const int id : regulars)
        members.add(m_server.record(id).profile());
    for (const int id : m_people)
        members.add(m_server.record(id).profile());
    return members;
}

void ClubRoom::tellAll(const QString& name, const ServerObjectMap& push) const
{
    for (const int id : m_people)
        m_server.record(id).push(name, push);
}

ServerObjectMap ClubRoom::join(int player)
{
    const PlayerRecord record = m_server.record(player);
    if (const qint64 left = record.load<ClubConduct>().bannedUntil - m_server.now(); left > 0)
        return refuse("club_kicked").put("kick_time_left", left);
    if (record.level() < serverVariable("club_required_level").toInt()) return refuse("low_level");

    // Told before the insert, so that newcomers do not hear of their own arrival. Somebody who is
    // in already and joins again is not announced.
    if (!m_people.contains(player)) tellAll("CLUB_NewUserJoined", ServerObjectMap().put("user", record.profile()));
    m_people.insert(player);
    keepPeople();
    m_server.after(2s, [=, this] { letRegularSay(player, "greeting"); });
    // The flag is true as long as a look is pending. Only the join that finds it false starts the
    // round, otherwise each join would add another.
    if (!std::exchange(m_isLooking, true)) m_server.after(5s, [this] { lookAround(); });

    ServerObjectArray recent;
    for (const Said& said : m_server.commonRecord().load<ClubTalk>().recent)
        recent.add(ServerObjectMap().put("chat_data", write(said)).put("user_data", m_server.record(said.sender).profile()));
    return ServerObjectMap().put("club_users", members()).put("recent_messages", recent);
}

void ClubRoom::leave(int player, const QString& reason)
{
    if (!m_people.contains(player)) return;
    const auto push = ServerObjectMap().put("user_id", player).put("reason", reason);
    if (reason == "Kick") m_server.record(player).push("CLUB_UserLeft", push); // else they know
    // Erased before the others are told, so that somebody kicked out does not get the same push
    // twice.
    m_people.erase(player);
    keepPeople();
    tellAll("CLUB_UserLeft", push);
}

void ClubRoom::say(const Said& said)
{
    auto talk = m_server.commonRecord().load<ClubTalk>();
    talk.recent.push_back(said);
    // One message comes in and at most one goes out: with a limit of 50, the 51st drops the
    // oldest.
    if (std::ssize(talk.recent) > serverVariable("club_recent_messages_limit").toInt())
        talk.recent.erase(talk.recent.begin());
    m_server.commonRecord().save(talk);
    tellAll("CLUB_Message", ServerObjectMap().put("chat_data", write(said)));
}

ServerObjectMap ClubRoom::send(const Said& said)
{
    if (!m_people.contains(said.sender)) return refuse("not_in_club");
    if (const QString flaw = said.flaw(m_server); !flaw.isEmpty()) return refuse(flaw);

    // Half the game's time: messages that were held up on their way come closer together than they were sent
    const qint64 since = said.created - serverVariable("club_message_limiter_time").toInt() * 500;
    auto lately = m_server.commonRecord().load<ClubTalk>().recent;
    // Leaves the sender's own messages of the window. With a limiter time of 10 it reaches back
    // 5,000 ms from the moment this message was created.
    std::erase_if(lately, [&](const Said& it) { return it.sender != said.sender || it.created < since; });
    if (std::ssize(lately) >= serverVariable("club_message_limiter_count").toInt()) return refuse("too_many_messages");

    say(said);
    // `lately` was read before `say`, so it lacks the present message: three equal ones in it make
    // this the fourth. The regulars then report one after another. By the third report at the
    // latest the sender is out, and the remaining calls return at once.
    if (std::ranges::count(lately, said.message, &Said::message) >= 3) {
        for (const int regular : regulars)
            report(regular, said.sender);
    } else if (m_people.size() == 1) {
        m_server.after(3s, [this, player = said.sender] { letRegularSay(player, "answer"); });
    }
    return {};
}

void ClubRoom::report(int reporter, int player)
{
    if (!m_people.contains(player) || reporter == player) return;
    auto conduct = m_server.record(player).load<ClubConduct>();
    // A reporter counts once, however often they report.
    if (!std::ranges::count(conduct.reporters, reporter)) conduct.reporters.push_back(reporter);
    if (conduct.reporters.size() >= 3) {
        // The list starts empty again, so after the ban it takes three reporters anew. `leave`
        // does not touch the conduct, which is saved below.
        conduct = { {}, m_server.now() + banMilliseconds };
        leave(player, "Kick");
    }
    m_server.record(player).save(conduct);
}

void ClubRoom::letRegularSay(int listener, const QString& kind)
{
    // Mostly called by a timer, and the listener may have left by then.
    if (!m_people.contains(listener)) return;
    const int regular = regulars[m_server.random().bounded(int(std::size(regulars)))];
    // Goes straight to `say`, because `send` refuses a speaker who is not in `m_people`.
    say({ regular, "message", smallTalk(m_server.record(listener), kind), m_server.now() });
}

void ClubRoom::showAnew(const LooksChanged& change) const
{
    if (!m_people.contains(change.player)) return;
    // The event tells only what has changed. The new value comes from the profile, which must hold
    // it by now.
    const ServerObjectMap card = m_server.record(change.player).profile();
    auto push = ServerObjectMap().put("user_id", change.player);
    switch (change.what) {
    case LooksChanged::Name:
        return tellAll("CLUB_User_Name_Changed", push.put("name", card.get<QString>("name")));
    case LooksChanged::Avatar:
        return tellAll("CLUB_User_Avatar_Changed", push.put("avatar", card.get<QString>("avatar_parts")));
    case LooksChanged::PremiumPass:
        return tellAll("CLUB_PremiumBattlePass_Changed", push);
    }
}

/** While people are in: who has gone without a word, and whether it has been quiet for long. */
void ClubRoom::lookAround()
{
    // `leave` erases from `m_people`, so the loop needs a copy to go through.
    for (const int id : std::set(m_people))
        if (!m_server.player(id)) leave(id, "Disconnect");
    m_isLooking = !m_people.empty();
    if (!m_isLooking) return;
    const auto recent = m_server.commonRecord().load<ClubTalk>().recent;
    // After 90 seconds without a message a regular speaks up. That remark is kept as the latest
    // message, so the wait begins again.
    if (recent.empty() || m_server.now() - recent.back().created > 90'000) letRegularSay(*m_people.begin(), "remark");
    m_server.at(m_server.time().clock() + 5000, [this] { lookAround(); }); // and not once for all that a sleep has missed
}
