import QtQuick
import Brisundal.Collection

AlbumView {
    function card(picture, amount) {
        return { picture, amount, layers: [], remoteKind: -1, remoteNumber: -1, label: "", copies: 1, chest: false }
    }

    dialog: DialogMastersSet {
        open: true
        album: ({ id: 1, name: "albums", owned: 4, count: 9, source: "master_chest", rewards: [card("gem", 500), card("ticket", 20)] })
        sets: [0, 1, 2].map((set) => ({ complete: set === 0, rewards: [card("gem", 50)],
            masters: [1, 2, 3].map((place) => ({ id: 3 * set + place, unlocked: 3 * set + place < 5 })) }))
    }
}
