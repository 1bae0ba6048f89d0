/*
 * Sends a text from a leader or co-leader to the whole clan. The role is handed over when the
 * popup is opened and decides how long the wait between two messages is. The wait begins after the
 * server has accepted a message, so a refused or lost one can be sent again.
 */
#include "clan_leader_message_popup.h"

#include "data/server_variables.h"
#include "kit/dialog_message.h"

static const Command<> leaderMessageCommand { clanOrder(
    "CLAN_SendLeaderMessage", { "leader_access_denied", "leader_message_too_early" }) };

ClanLeaderMessagePopup::ClanLeaderMessagePopup()
    : BaseDialog("Clans/ClanLeaderMessageView")
{
}

void ClanLeaderMessagePopup::show(Game& game, ClanUserType role)
{
    game.the<DialogManager>().spawnOnce<ClanLeaderMessagePopup>(
        DialogShowOption::OnTop, [role](ClanLeaderMessagePopup& popup) { popup.m_role = role; });
}

ClanCoolDown ClanLeaderMessagePopup::coolDown() const
{
    const int interval = the<ServerVariables>().getValue("clan_leader_message_interval", 43200);
    // By default 43200 seconds, 12 hours, for a leader and 86400, a full day, for a co-leader.
    return { game(), "clan_leader_message_timer", m_role == ClanUserType::co_leader ? 2 * interval : interval };
}

Routine ClanLeaderMessagePopup::send(QString text)
{
    // The text comes trimmed, so one of nothing but blanks ends here too.
    if (text.isEmpty() || coolDown().remaining() > 0) co_return;
    reportClanButton(game(), "SentToAll");
    countUnreadMessages(game());
    const auto end = co_await ask(game(), leaderMessageCommand, ServerObjectMap().put("message", text));
    if (!end) co_return tellClanRefusal(game(), end);
    coolDown().begin();
    close();
    DialogMessage::show(game(), { .message = "clan_leader_message_sent" });
}
