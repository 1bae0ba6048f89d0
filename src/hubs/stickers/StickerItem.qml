import QtQuick
import Brisundal.Content

/**
 * A sticker by its two numbers, as a message names it: `StickerItem { pack: 2; index: 5; size: 300 }`.
 *
 * A pack is the asset "sticker_group_2" of the content: its main file names its `stickers`, its `HeaderSricker` and the key
 * of its `GroupName`.
 */
StickerPicture {
    id: item

    property int pack: -1
    property int index

    source: group.files[group.data.stickers?.[index]] ?? ""

    ContentItem { id: group; key: item.pack < 0 ? "" : "sticker_group_" + item.pack }
}
