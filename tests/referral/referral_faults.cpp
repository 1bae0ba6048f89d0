#include "kit/route_manager.h"
#include "menu/menu_ui_manager.h"
#include "support/fault_table.h"

static void reachAnInvitedFriend(Walk& walk)
{
    walk.start({ .veteran = true });
    walk.the<RouteManager>().open("Menu/Referral/RewardPage");
}

static void reachTheGiftForBeingInvited(Walk& walk)
{
    walk.start({ .veteran = true });
    walk.the<RouteManager>().open("Menu/Rewards");
    walk.the<MenuUIManager>().hideHint();
    walk.type("inviterCode", "51");
    walk.tap("sendCode");
}

static const bool inviterReward = addFaultRow("inviterReward",
    { .command = "INV_ConsumeInviterReward", .reach = reachAnInvitedFriend, .control = "collect55", .asksAgain = true });
static const bool inviteeReward = addFaultRow("inviteeReward",
    { .command = "INV_ConsumeInviteeReward", .reach = reachTheGiftForBeingInvited, .control = "claimInvited" });
