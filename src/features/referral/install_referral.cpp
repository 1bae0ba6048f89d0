#include "install_referral.h"

#include "data/database.h"
#include "kit/route_manager.h"
#include "link/reply_steps.h"
#include "menu/menu_slots.h"
#include "referee_banner.h"
#include "referral_dialog.h"
#include "referral_rewards.h"

void installReferral(Game& game)
{
    auto& steps = game.the<LoginSteps>();
    steps.add(47, "inviter", [&game](const ServerObjectMap& reply) {
        game.the<RefereeBanner>().setInviter(
            read<int>(reply, "inviter_id").value_or(0), reply.get<bool>("invitee_rewarded"));
        return true;
    });
    steps.add(48, "referral rewards",
        [&game](const ServerObjectMap& reply) { return game.the<Database>().init<ReferralRewards>(reply); });

    game.the<RouteManager>().add("Menu/Referral", [&game](const QString& caller) { ReferralDialog::show(game, caller); });
    game.the<ViewSlots>().add(MenuSlot::links, 5, "Referral/ReferralPanel");
    game.the<ViewSlots>().add(MenuSlot::options, 60, "Referral/ReferralPlatformButton");
}
