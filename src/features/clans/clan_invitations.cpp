/*
 * Sends invitations to the player's clan, accepts invitations and join requests, and opens a clan
 * that was tapped. Each action asks the server and then shows the outcome. Accepting runs as a
 * free function on ClanManager, because closing the dialogs may end the component that asked for
 * it.
 */
#include "clan_invitations.h"

#include "clan_manager.h"
#include "data/user_data.h"
#include "kit/dialog_message.h"
#include "kit/loading.h"
#include "menu/menu_ui_manager.h"

static const Command<> clanInviteCommand {
    clanOrder("CLAN_Invite", { "leader_access_denied", "user_already_joined", "user_has_clan", "request_already_sent" }),
};
static const Command<> acceptJoinRequestCommand {
    clanOrder("CLAN_AcceptJoinRequest",
        { "clan_required_higher_level", "invalid_request", "leader_access_denied", "user_has_clan", "user_already_joined",
            "clan_is_full" }),
};

Routine ClanInvitations::invite(int userId)
{
    // Set before the answer, so the button can show it at once. A refusal leaves it set, and a
    // lost answer clears it again.
    m_invited = true;
    emit changed();
    countUnreadMessages(game());
    const auto end = co_await ask(game(), clanInviteCommand, ServerObjectMap().put("invited_user_id", userId));
    tellClanRefusal(game(), end);
    if (end) DialogMessage::show(game(), { .message = "clan_send_join_req_success" });
    m_invited = !end.lost(); // one that was lost may be tried again
    emit changed();
}

bool ClanInvitations::onBtnClanClicked(int clanId)
{
    if (!the<ClanManager>().isOwn(clanId)) {
        the<ClanManager>().getClanInfo(clanId);
        return false;
    }
    // The clan page is part of the menu; in another scene nothing is opened and the caller gets
    // false.
    if (the<Loading>().sceneName() != "Menu") return false;
    the<DialogManager>().closeAll();
    the<MenuUIManager>().scrollTo(MenuUIManager::Clan);
    return true;
}

/** It closes the chat in which it was asked for, so that can't be its owner. */
static Routine acceptClanJoinRequest(ClanManager& clans, int requestId, bool isInvite, int applicant)
{
    Game& game = clans.game();
    const auto keys = ServerObjectMap().put("req_id", requestId).put("applicant_user_id", applicant);
    const auto end = co_await ask(game, acceptJoinRequestCommand, keys);
    reportClanButton(game, (isInvite ? "AcceptJoinInvite:" : "AcceptJoinRequest:") + successName(end));
    if (!end) co_return tellClanRefusal(game, end);
    // In another scene the dialogs stay open and just the message below appears.
    if (game.the<Loading>().sceneName() == "Menu") {
        game.the<DialogManager>().closeAll();
        game.the<MenuUIManager>().scrollTo(MenuUIManager::Clan);
    }
    DialogMessage::show(game, { .message = isInvite ? "accept_invite_clan_success" : "accept_join_request_clan_success" });
}

void ClanInvitations::accept(int requestId, bool isInvite, int senderId)
{
    auto& clans = the<ClanManager>();
    if (clans.checkLinkedToAccount())
        acceptClanJoinRequest(clans, requestId, isInvite, isInvite ? the<UserData>().userID() : senderId);
}
