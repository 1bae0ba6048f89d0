/*
 * Sells sticker packs for gems and tells the game which ones a player has. A purchase looks the
 * pack up in the configuration, charges its price and only then adds its id to the stored
 * OwnedStickers, which the home data sends as userChatStickers.
 */
#include "install_stickers.h"

#include "owned_stickers.h"
#include "server/core/configuration.h"
#include "server/core/server.h"

static ServerObjectMap sellStickers(Player& player, const ServerObjectMap& request)
{
    PlayerRecord record(player);
    const int id = request.get<qint32>("sticker_id");
    auto owned = record.load<OwnedStickers>();
    if (owned.has(id)) return refuse("already_owned");
    for (const ServerObjectMap& pack : configuration().get<ServerObjectArray>("chatStickers").maps()) {
        if (pack.get<qint32>("id") != id) continue;
        const int price = pack.get<qint32>("price");
        // A price of 0 skips the charge, so such a pack is free. A refusal here leaves the packs
        // as they were.
        if (price > 0 && !record.charge("gem", price)) return refuse("not enough gem");
        owned.packs.push_back(id);
        record.save(owned);
        return accept().put("sticker_id", id);
    }
    return refuse("no_such_sticker");
}

void installStickers(Server& server)
{
    server.handler("SocialData").on("BuyChatSticker", sellStickers);
    server.homeData.add([](PlayerRecord& player) {
        return ServerObjectMap().put("userChatStickers", player.find<OwnedStickers>().value_or(OwnedStickers {}).packs);
    });
    server.forVeteran("stickers", [](PlayerRecord& veteran) {
        if (veteran.load<OwnedStickers>().packs.empty()) veteran.save(OwnedStickers { { 1, 3 } });
    });
}
