#include "data/user_data.h"
#include "engine/preferences.h"
#include "kit/dialog_manager.h"
#include "menu/menu_ui_manager.h"
#include "referral/referral_dialog.h"
#include "support/least_replies.h"

#include <QClipboard>
#include <QGuiApplication>

WALK(aGiftForBeingInvitedIsOverThoughItsAnswerWasLost)
{
    walk.start({ .veteran = true });
    walk.tap("rewards");
    walk.the<MenuUIManager>().hideHint();
    walk.type("inviterCode", "51");
    walk.tap("sendCode");
    walk.server().situations.lost = { "INV_ConsumeInviteeReward" };
    walk.tap("claimInvited");
    walk.tap("ok");
    walk.server().situations.lost.clear();
    walk.tap("claimInvited");
    walk.gone("referee");
}

WALK(referralsAreClaimedOnBothSides)
{
    walk.start({ .height = 1920, .veteran = true });
    const int gems = walk.record().amount("gem"), tickets = walk.record().amount("ticket");
    walk.tap("avatar");
    walk.tap("profileSettings");
    walk.see("inviteRow");
    walk.picture("settings");
    walk.tap("inviteRow");
    walk.the<MenuUIManager>().hideHint();
    walk.type("inviterCode", "none");
    walk.tap("sendCode");
    walk.see("invalid_code");
    walk.tap("ok");
    walk.type("inviterCode", "۵۱");
    walk.tap("sendCode");
    walk.see("claimInvited");
    walk.picture("rewards page");
    walk.tap("claimInvited");
    walk.see("reward");
    walk.gone("reward"); // by itself
    walk.gone("referee");

    walk.tap("inviteFriends");
    walk.tap("collect51"); // not far enough yet
    walk.tap("ok");
    walk.see("collect55");
    walk.the<DialogManager>().opened<ReferralDialog>()->collectClicked(55);
    walk.give("gem", 1); // the reward counts once, also when the holdings are fetched before it is seen
    walk.tap("reward");
    walk.tap("collect56"); // between two thresholds
    walk.gone("collect56");
    walk.see("2 / 20");
    walk.picture("two claimed");
    walk.tap("collect1030");
    walk.tap("reward");
    walk.tap("shareCode");
    QVERIFY(QGuiApplication::clipboard()->text().contains(QString(" %1 ").arg(walk.the<UserData>().userID())));
    walk.tap("referral > info");
    walk.see("referral_info_share");
    QCOMPARE(walk.record().amount("gem"), gems + 151);
    QCOMPARE(walk.the<UserData>().gem(), gems + 151);
    QCOMPARE(walk.the<UserData>().ticket(), tickets + 20);

    walk.the<Preferences>().remove("invitee_reward_claimed"); // as after a new login
    walk.restart();
    walk.tap("rewards");
    walk.see("inviteFriends");
    walk.gone("referee"); // the code was entered
}
LEAST_REPLIES(referralsAreClaimedOnBothSides, { "INV_GetInvites", { "has_golden_avatar", "dice_cover", "avatar_parts" } });
