#include "clan_popup.h"

#include "clan_create.h"
#include "clan_leader_message_popup.h"
#include "clan_manager.h"
#include "clan_members.h"
#include "clan_tournament_manager.h"
#include "data/localization.h"
#include "data/user_data.h"
#include "kit/dialog_message.h"
#include "kit/route_manager.h"

namespace {

struct ClanMembersReply {
    std::vector<ClanProfileData> members;
    int clanRank = 0;

    template <class Fields> void fields(Fields& field)
    {
        field("clan_member_array", goodOnes(members));
        field("clan_rank", clanRank);
    }
};

}

static const QStringList clanJoinRefusals { "clan_required_higher_level", "request_already_sent", "user_already_joined",
    "user_has_clan", "clan_kicked_previously", "clan_is_full" }; // others may have come in since it was listed

static const Command<ClanMembersReply> clanMembersCommand { clanQuestion("CLAN_GetMembers") };
static const Command<ToldClan> requestJoinClanCommand { clanOrder("CLAN_RequestJoin", clanJoinRefusals) };
static const Command<ToldClan> joinClanCommand {
    clanOrder("CLAN_Join", clanJoinRefusals),
    [](Game& game, const ToldClan& told, const ServerObjectMap&) {
        if (told.clan) game.the<ClanManager>().setClanData(told.clan);
    },
};
static const Command<> leaveClanCommand {
    clanOrder("CLAN_Leave", { "top_member_cant_leave" }),
    [](Game& game, const ServerObjectMap&, const ServerObjectMap&) { game.the<ClanManager>().setClanData({}); },
};

ClanPopup::ClanPopup()
    : BaseDialog("Clans/ClanView")
{
}

void ClanPopup::showClan(Game& game, const ClanData& clan, bool showsButtons)
{
    game.the<DialogManager>().spawn<ClanPopup>(DialogShowOption::OnTop, [=](ClanPopup& popup) {
        popup.m_clan = clan;
        popup.m_showsButtons = showsButtons;
    });
}

void ClanPopup::start()
{
    m_list = addRankingTo(*this);
    const auto& clans = the<ClanManager>();
    connect(&clans, &ClanManager::clanDataUpdated, this, [this, &clans] {
        if (clans.isOwn(m_clan.id)) m_clan = *clans.clanData();
        if (clans.isOwn(m_clan.id) || m_me) refresh();
    });
    refresh();
}

QVariantMap ClanPopup::shownClan() const
{
    return the<ClanManager>().rowOf(m_clan);
}

QStringList ClanPopup::buttons() const
{
    if (!m_showsButtons || !m_hasMembers) return {};
    if (!the<ClanManager>().clanData()) return { m_clan.clanType == ClanType::open ? "join" : "requestJoin" };
    QStringList buttons;
    if (m_me && m_me->clanUserType == ClanUserType::leader) buttons << "edit";
    if (m_me && m_me->clanUserType != ClanUserType::member) buttons << "leaderMessage";
    if (m_me && the<ClanManager>().isOwn(m_clan.id)) buttons << "leave";
    return buttons;
}

// ---- the members

void ClanPopup::refresh()
{
    if (!m_asking.running()) m_asking = getMembers();
}

Routine ClanPopup::getMembers()
{
    m_waiting = !m_hasMembers;
    emit changed();
    const auto told = co_await ask(game(), clanMembersCommand, ServerObjectMap().put("clan_id", m_clan.id));
    tellClanLoss(game(), told);
    if (!told->members.empty()) fill(told->members, told->clanRank);
    m_waiting = false;
    emit changed();
}

void ClanPopup::fill(const std::vector<ClanProfileData>& members, int clanRank)
{
    const auto& tournament = the<ClanTournamentManager>();
    const auto me = std::ranges::find(members, the<UserData>().userID(), &ClanProfileData::id);
    m_me = me == members.end() ? std::nullopt : std::optional(*me);
    m_playerNewRank = m_me ? int(me - members.begin()) + 1 : 0;
    m_clan.memberCount = int(members.size());
    m_members = members;
    m_hasMembers = true;

    RankingList::Rows rows = clanMemberRows(game(), members, m_me, clanRank);
    if (the<ClanManager>().isOwn(m_clan.id)) {
        m_clan.score = 0;
        for (int place = 0; place < std::min(m_clan.memberCount, tournament.topUserCount()); ++place)
            m_clan.score += members[size_t(place)].score;
        the<ClanManager>().setScore(m_clan.score);
        if (m_me && tournament.isActive()) {
            rows.own = m_playerNewRank - 1;
            rows.firstRank = m_playerNewRank;
            rows.memoryKey = tournament.memberRankKey();
        }
    }
    m_list->initialize(std::move(rows));
}

Routine ClanPopup::clanleaderAction(QString action, int userId)
{
    static const QHash<QString, QString> commands { { "promote", "CLAN_Promote" }, { "demote", "CLAN_Demote" },
        { "kick", "CLAN_Kick" }, { "mute", "CLAN_Mute" }, { "unmute", "CLAN_Mute" } }; // the server knows which of the two
    const Command<> command { clanOrder(commands[action], { "top_member_cant_leave" }) };
    const auto subject = [&] { // nobody, when they have left or got another role while the player was choosing
        const auto member = std::ranges::find(m_members, userId, &ClanProfileData::id);
        return member != m_members.end() && clanActionsOn(*member, m_me).contains(action) ? &*member : nullptr;
    };
    co_await m_asking; // the choice may be from before the last action: muting twice would unmute
    if (!subject()) co_return;
    if (action == "kick") {
        const QString question = the<LocalizationManager>().of("clan_kick_sure", { subject()->name });
        const auto* box = DialogMessage::show(
            game(), { .message = question, .buttons = { "no", "yes" }, .title = "sure", .destructive = 1 });
        if (co_await box->answer() != 1 || !subject()) co_return;
    }
    reportClanButton(game(), commands[action].section('_', 1));
    const auto end = co_await ask(game(), command, ServerObjectMap().put("user_id", userId));
    tellClanRefusal(game(), end);
    if (end) refresh();
}

void ClanPopup::showProfileAndHideClanPopup(int userId)
{
    if (userId <= 0) return;
    close();
    the<RouteManager>().open("Profile/" + QString::number(userId));
}

// ---- in and out

/** If not, the player is told why. */
bool ClanPopup::mayJoin(const QString& event)
{
    if (std::ssize(m_members) >= the<ClanManager>().maxUserCount())
        DialogMessage::show(game(), { .message = "clan_is_full" });
    else if (the<UserData>().level() < m_clan.requiredLevel)
        DialogMessage::showLowLevelDialog(game(), m_clan.requiredLevel);
    else
        return the<ClanManager>().checkLinkedToAccount();
    reportClanButton(game(), event + "Fail");
    return false;
}

Routine ClanPopup::join()
{
    const bool isOpen = m_clan.clanType == ClanType::open;
    const QString event = isOpen ? "Join:" : "RequestJoin:";
    if (!mayJoin(event)) co_return;
    const auto keys = ServerObjectMap().put("clan_id", m_clan.id);
    countUnreadMessages(game());
    const auto told = co_await ask(game(), isOpen ? joinClanCommand : requestJoinClanCommand, keys);
    m_requested = told && !(isOpen && told->clan); // also of a clan that has been closed meanwhile
    reportClanButton(game(), (m_requested ? "RequestJoin:" : event) + successName(told));
    emit changed();
    if (m_requested)
        DialogMessage::show(game(), { .message = "clan_send_join_req_success" });
    else if (told)
        close();
    else
        tellClanRefusal(game(), told);
}

Routine ClanPopup::leave()
{
    const auto& tournament = the<ClanTournamentManager>();
    const bool hasScored = tournament.isActive() && m_me && m_me->score > 0;
    if (hasScored && m_playerNewRank <= tournament.topUserCount()) {
        DialogMessage::show(game(), { .message = "top_member_cant_leave" });
        co_return;
    }
    const auto& texts = the<LocalizationManager>();
    const QString loss = hasScored ? '\n' + texts.getValue("clan_leave_score_miss") : QString();
    const auto* question = DialogMessage::show(game(),
        { .message = texts.getValue("clan_leave_confirm") + loss,
            .buttons = { "cancel", "ok" },
            .title = "warning",
            .destructive = 1,
            .bestFit = true });
    if (co_await question->answer() != 1 || !the<ClanManager>().clanData()) co_return;
    reportClanButton(game(), "Leave");
    auto& leaving = the<ClanManager>().leaving;
    leaving = true;
    const auto gone = qScopeGuard([&leaving] { leaving = false; });
    const auto end = co_await ask(game(), leaveClanCommand);
    end ? close() : tellClanRefusal(game(), end);
}

// ---- for those who lead

void ClanPopup::editClick()
{
    the<DialogManager>().spawn<ClanEditPopup>(DialogShowOption::ReplaceCurrent);
}

void ClanPopup::leaderMessageClick()
{
    if (m_me) ClanLeaderMessagePopup::show(game(), m_me->clanUserType);
}
