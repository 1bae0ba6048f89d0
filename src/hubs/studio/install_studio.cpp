/*
 * Wires the studio's platform into the game at start: addresses that open its pages, and steps
 * that run on login and home replies. The login step drops the cached platform token and asks for
 * a new one, while the home step makes do with what is cached. A further login step hands the
 * phone number and the account to the id manager.
 */
#include "install_studio.h"

#include "kit/dialog_message.h"
#include "kit/route_manager.h"
#include "link/reply_steps.h"
#include "user_velmora_id_manager.h"
#include "velmora_coins.h"
#include "velmora_platform_handler.h"
#include "velmora_platform_manager.h"

static Routine offerToLink(VelmoraPlatformManager& platform)
{
    const MessageContent question { .message = "clan_request_link_account",
        .buttons = { "clan_request_link_account_no_button", "clan_request_link_account_yes_button" },
        .title = "clan_request_link_account_title",
        .picture = "studio",
        .bestFit = true };
    // 1 is the second button, the one that agrees; any other answer leaves the player where they
    // are.
    if (co_await DialogMessage::show(platform.game(), question)->answer() == 1) platform.openProfilePage();
}

void installStudio(Game& game)
{
    game.the<VelmoraCoins>(); // its holder has to be there at the first login

    auto& platform = game.the<VelmoraPlatformManager>();
    auto& routes = game.the<RouteManager>();
    routes.add("Studio/Profile", [&platform](const QString&) { platform.openProfilePage(); });
    routes.add("Studio/Shop", [&platform](const QString&) { platform.openShopPage(); });
    routes.add("Studio/Referral", [&platform](const QString&) { platform.openReferralPage(); });
    routes.add("Studio/Link", [&platform](const QString&) { offerToLink(platform); });

    // Makes a step for either kind of reply. The step returns true at once and doesn't wait for
    // the token, whose arrival or failure the handler signals later.
    const auto fetchPlatformData = [&handler = game.the<VelmoraPlatformHandler>()](bool invalidateCache) {
        return [&handler, invalidateCache](const ServerObjectMap&) {
            handler.getUserVelmoraPlatformData(invalidateCache);
            return true;
        };
    };
    game.the<LoginSteps>().add(60, "platform token", fetchPlatformData(true));
    game.the<HomeSteps>().add(27, "platform token", fetchPlatformData(false));
    game.the<LoginSteps>().add(61, "studio account", [&game](const ServerObjectMap& reply) {
        // Starts the id manager afresh, which also drops the addresses of whoever was logged in
        // before.
        game.the<UserVelmoraIdManager>().initialize(reply.get<ServerObjectMap>("user_data").get<QString>("phone"),
            read<VelmoraUserAccount>(reply, "velmora_account"));
        return true;
    });
}
