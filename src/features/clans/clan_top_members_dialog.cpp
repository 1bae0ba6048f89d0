#include "clan_top_members_dialog.h"

#include "clan_members.h"
#include "clan_popup.h"
#include "kit/dialog_manager.h"
#include "kit/route_manager.h"

namespace {

struct ClanTopMembers {
    std::vector<ClanProfileData> list;

    template <class Fields> void fields(Fields& field) { field("topUsersArray", goodOnes(list)); }
};

}

static const Command<ClanTopMembers> clanTopMembersCommand { clanTournamentQuestion("ClanTour_GetClanTopMembers") };

ClanTopMembersDialog::ClanTopMembersDialog()
    : BaseDialog("Clans/ClanTopMembersView")
{
}

void ClanTopMembersDialog::show(Game& game, const ClanData& clan)
{
    game.the<DialogManager>().spawn<ClanTopMembersDialog>(
        DialogShowOption::OnTop, [clan](ClanTopMembersDialog& dialog) { dialog.m_clan = clan; });
}

void ClanTopMembersDialog::start()
{
    m_list = addRankingTo(*this);
    fillUsers();
}

Routine ClanTopMembersDialog::fillUsers()
{
    const auto top = co_await ask(game(), clanTopMembersCommand, ServerObjectMap().put("clan_id", m_clan.id));
    tellClanLoss(game(), top);
    m_list->initialize(clanMemberRows(game(), top->list, {}, m_clan.rank));
    m_waiting = false;
    emit changed();
}

void ClanTopMembersDialog::moreInfo()
{
    ClanPopup::showClan(game(), m_clan, true);
}

void ClanTopMembersDialog::showProfile(int userId)
{
    if (userId <= 0) return;
    close();
    the<RouteManager>().open("Profile/" + QString::number(userId));
}
