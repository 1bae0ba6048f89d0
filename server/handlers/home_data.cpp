/*
 * Gathers a player's holdings, settings, current games and chest counts into one reply, beside the
 * clock and the configuration's token. The remaining entries are fixed: empty, unavailable or
 * false.
 */
#include "handlers.h"

#include "server/configuration.h"
#include "server/games/games.h"
#include "server/local_server.h"
#include "server/player_record.h"

Handler homeData()
{
    // Not open to anybody, so respond has turned away players without an account before the id is
    // read here.
    return Handler("HomeData").always([](Player& player, const ServerObjectMap&) {
        const PlayerRecord record(player);
        return accept()
            .put("clock", player.server().now())
            .put("reload_token", configurationToken())
            .put("user_resources", record.holdings())
            .put("user_settings", record.settings())
            .put("current_games", Games(player.server()).currentGames(player.id().value()))
            .put("userRewards", ServerObjectArray())
            .put("userChests",
                ServerObjectMap()
                    .put("chest1", record.amount("silverChest"))
                    .put("chest2", record.amount("goldChest"))
                    .put("chest3", record.amount("rubyChest")))
            .put("diceWorld", ServerObjectMap())
            .put("prizeRoad", ServerObjectMap())
            .put("diceMachineState", ServerObjectMap().put("available", false))
            .put("popup_dialogs", ServerObjectArray())
            .put("should_show_ad_banners", false);
    });
}
