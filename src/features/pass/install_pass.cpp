/*
 * Connects the pass to the rest of the game: the home reply, the arrival on the menu, level-ups,
 * the shop, tournaments, a route and the view slots. Season and progress flow from the replies
 * into the `BattlePassManager`, and the other parts ask it through the hooks set here. Those hooks
 * and connections hold references to the game's objects, which therefore have to outlive them.
 */
#include "install_pass.h"

#include "battle_pass_claims.h"
#include "battle_pass_dialogs.h"
#include "battle_pass_live_ops_content.h"
#include "battle_pass_manager.h"
#include "battle_pass_request_handler.h"
#include "battle_pass_result_page_holder.h"
#include "data/user_data.h"
#include "kit/route_manager.h"
#include "kit/toast.h"
#include "levelup/level_up_controller.h"
#include "link/home_data.h"
#include "link/reply_steps.h"
#include "menu/arrival_steps.h"
#include "menu/menu_slots.h"
#include "menu_battle_pass.h"
#include "pages/info_dialog.h"
#include "purchases/shop.h"
#include "tournaments/tournament_games.h"

static void addPassSteps(Game& game)
{
    auto& pass = game.the<BattlePassManager>();
    auto& claims = game.the<BattlePassClaims>();
    auto& steps = game.the<HomeSteps>();
    game.the<HomeData>().hasBattlePass = [&pass] { return pass.hasBattlePass(); };
    // The season has the lower number, 6, and the player's progress 10, as progress means little
    // without its season. Each of the three steps returns true whether or not the reply holds its
    // part.
    steps.add(6, "battle pass", [&pass](const ServerObjectMap& reply) {
        if (const auto season = read<BattlePassData>(reply, "battle_pass")) pass.initializeBattlePassData(*season);
        return true;
    });
    steps.add(9, "left-out prizes", [&claims](const ServerObjectMap& reply) {
        claims.keepLeftOutPrizes(reply);
        return true;
    });
    steps.add(10, "user battle pass", [&pass](const ServerObjectMap& reply) {
        if (const auto user = read<UserBattlePass>(reply, "user_battle_pass")) pass.initializeUserData(*user);
        return true;
    });
    game.the<ArrivalSteps>().add(ArrivalStep::PassPrizes, [&claims] { return claims.showLeftOutPrizes(); });
    // The outcome isn't awaited: the command itself books the progress that the reply brings.
    QObject::connect(&game.the<LevelUpController>(), &LevelUpController::leveledUp, &pass, [&game, &pass] {
        if (pass.playerLevelReachedBattlePass()) game.the<BattlePassRequestHandler>().getUserBattlePass();
    });
}

static void sellPremiumTrack(Game& game)
{
    auto& pass = game.the<BattlePassManager>();
    QObject::connect(&game.the<Shop>(), &Shop::purchaseSuccess, &pass, [&game, &pass](const Purchase& purchase) {
        if (purchase.type != ShopItemType::battle_pass) return;
        game.the<Shop>().celebrate(purchase, ResourceSource::BattlePass);
        // The purchase is celebrated in any case, but premium is granted only if the details name
        // the current season. One for season 7 that completes while season 8 is loaded grants
        // nothing here, nor does one without an id.
        if (read<int>(purchase.details, "battle_pass_id") == pass.battlePassData().id) pass.grantPremium();
    });
    QObject::connect(&pass, &BattlePassManager::premiumPurchased, &game.the<UserData>(), &UserData::enableGoldenAvatar);
    // False can also mean that the home data haven't come; the request made then lets a later try
    // get a real answer.
    game.the<TournamentGames>().canPlayBattlePassExclusiveTournament = [&game, &pass] {
        if (!game.the<HomeData>().hasCome()) { // nobody knows yet whether a season runs
            game.the<HomeData>().request();
            game.the<Toast>().show("no_answer");
            return false;
        }
        BattlePassPremiumOfferDialog::show(game, "Tournament");
        return pass.hasPremium();
    };
}

void installPass(Game& game)
{
    addPassSteps(game);
    sellPremiumTrack(game);
    auto& content = game.the<BattlePassLiveOpsContent>(); // these two listen from now on
    // Fetching it is enough, as its constructor connects to the replies. It has to listen before a
    // match ends, or the gain would be missed.
    game.the<BattlePassReward>();
    game.the<InfoPictures>().current["token_pass"] = [&content] { return content.currencyIcon(); };

    // The route goes through `onClick`, so a player below the required level gets the message in
    // place of the panel.
    game.the<RouteManager>().add(
        "Menu/BattlePass", [&menu = game.the<MenuBattlePass>()](const QString&) { menu.onClick(); });
    auto& views = game.the<ViewSlots>();
    views.add(MenuSlot::progress, 20, "Pass/PassBar");
    views.add(ShopSlot::rows, 10, "Pass/PassShopRow");
    views.add("Match/CurrencyMark", 10, "Pass/PassMark");
    views.add("Result/Pass", 10, "Pass/ResultPass");
}
