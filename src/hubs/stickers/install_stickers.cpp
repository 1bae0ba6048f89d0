/*
 * Feeds the sticker manager from the login reply (catalogue) and the home reply (owned packs), and
 * empties the owned list when the user data are replaced.
 */
#include "install_stickers.h"

#include "chat_stickers_manager.h"
#include "data/user_data.h"
#include "link/reply_steps.h"

void installStickers(Game& game)
{
    auto& stickers = game.the<ChatStickersManager>();
    QObject::connect(
        &game.the<UserData>(), &UserData::replaced, &stickers, [&stickers] { stickers.setData(std::vector<int>()); });
    game.the<LoginSteps>().add(33, "stickers", [&stickers](const ServerObjectMap& reply) {
        stickers.setData(readEach<StickerGroupData>(reply, "chatStickers"));
        return true;
    });
    game.the<HomeSteps>().add(20, "stickers", [&stickers](const ServerObjectMap& reply) {
        // A reply without the list leaves the owned packs as they were, whereas an empty list
        // clears them.
        const auto owned = readList<int>(reply, "userChatStickers");
        if (owned) stickers.setData(*owned);
        return owned.has_value();
    });
}
