import QtQuick
import Brisundal.Collection

CollectionView {
    readonly property var variants: ["covers", "masters", "albums"]
    property string variant

    dialog: DialogCollection {
        open: true
        selectedTab: variants.indexOf(variant)
        covers: [1, 2, 5, 9, 13, 18]
        totalCovers: 18
        masters: Array.from({ length: 500 }, (_, index) => ({ id: index % 27 + 1, albumId: 1, unlocked: index % 3 > 0 }))
        albums: [{ id: 3, name: "album_3", owned: 2, count: 9, end: new Date(Date.now() + 3e8) },
            { id: 1, name: "album_1", owned: 0, count: 9 }, { id: 2, name: "album_2", owned: 120, count: 120 }]
    }
}
