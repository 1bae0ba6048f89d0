/*
 * Keeps the catalogue of sticker packs and the list of owned pack ids, and buys packs from the
 * server. The two `setData` overloads replace one of these each. `buy` sends the command, and a
 * purchase is booked through `buyReceived`, which tells listeners with `changed` and then
 * `stickerBuy`.
 */
#include "chat_stickers_manager.h"

#include "data/resource_holdings.h"
#include "link/command.h"

#include <QLoggingCategory>

Q_LOGGING_CATEGORY(stickersLog, "brisundal.stickers", QtWarningMsg)

namespace {

struct BoughtStickers {
    int pack = -1;

    template <class Fields> void fields(Fields& field) { field(required("sticker_id"), pack); }
};

const Command<BoughtStickers> buyChatSticker {
    {
        .handler = "SocialData",
        .name = "BuyChatSticker",
        .errorPrefix = "buy_chat_sticker_error:",
        .expected = { "already_owned" },
        .wait = Wait::Indicator,
        .pays = true,
    },
    [](Game& game, const BoughtStickers& bought, const ServerObjectMap&) {
        // Books the pack named in the server's record, not the one in the request.
        game.the<ChatStickersManager>().buyReceived(bought.pack);
    },
};

}

void ChatStickersManager::setData(const std::vector<StickerGroupData>& catalogue)
{
    m_groups.clear();
    for (const StickerGroupData& pack : catalogue) {
        qCInfo(stickersLog, "New chat sticker received: %d, price: %d", pack.id, pack.price);
        m_groups[pack.id] = pack;
    }
    emit changed();
}

void ChatStickersManager::setData(const std::vector<int>& owned)
{
    // `exchange` hands back the former list, so the same ids in the same order stay silent, while
    // a new order counts as a change.
    if (std::exchange(m_owned, owned) != owned) emit changed();
}

std::optional<StickerGroupData> ChatStickersManager::get(int pack) const
{
    return m_groups.contains(pack) ? std::optional(m_groups.at(pack)) : std::nullopt;
}

Routine ChatStickersManager::buy(int pack, ResourceSource source)
{
    const std::optional<StickerGroupData> entry = get(pack);
    // An unknown or owned pack ends here, before a price is built or a request sent.
    if (!entry || owns(pack)) co_return;
    const Price::Sink sink { Currency::gem, source, QString("StickerPack_%1").arg(pack) };
    const Price price { the<UserResourceManager>().gem, entry->price, sink };
    const auto bought = co_await ask(game(), buyChatSticker, ServerObjectMap().put("sticker_id", pack), price);
    if (bought.error == "already_owned") buyReceived(pack); // the home data, which tell so, hadn't come yet
}

void ChatStickersManager::buyReceived(int pack)
{
    const std::optional<StickerGroupData> entry = get(pack);
    if (!entry) return;
    // The pack has to be in the list before the signals go out: the picker's slot for `stickerBuy`
    // asks `owns` and would show no pack otherwise.
    m_owned.push_back(pack);
    emit changed();
    emit stickerBuy(*entry);
}
