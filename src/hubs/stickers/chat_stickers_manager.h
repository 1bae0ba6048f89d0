#pragma once

#include "data/analytics_types.h"
#include "engine/component.h"
#include "wire/fields.h"

#include <map>

/** A pack of stickers in the catalogue. A sticker is named by its pack's id and its index in there, from 0. */
struct StickerGroupData {
    int id = -1;
    int price = 0; ///< gems

    template <class Fields> void fields(Fields& field)
    {
        field(required("id"), id);
        field("price", price);
    }
};

/**
 * Which packs of stickers there are, and which the player owns. Their pictures are content, see `StickerItem.qml`; the
 * player picks and buys them in the `StickersManagerDialog`.
 */
class ChatStickersManager : public Component {
    Q_OBJECT

public:
    using Component::Component;

    void setData(const std::vector<StickerGroupData>& catalogue);
    void setData(const std::vector<int>& owned);

    const std::map<int, StickerGroupData>& stickerGroups() const { return m_groups; }
    const std::vector<int>& userStickerIds() const { return m_owned; } ///< in the order in which they came
    bool owns(int pack) const { return std::ranges::count(m_owned, pack) > 0; }
    std::optional<StickerGroupData> get(int pack) const;

    /** The source tells analytics where. */
    Routine buy(int pack, ResourceSource source);
    void buyReceived(int pack);

signals:
    void changed();
    void stickerBuy(const StickerGroupData& pack);

private:
    std::map<int, StickerGroupData> m_groups;
    std::vector<int> m_owned;
};
