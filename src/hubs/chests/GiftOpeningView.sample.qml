import QtQuick
import Brisundal.Chests

GiftOpeningView {
    dialog: GiftOpeningController { open: true; title: "congrates"; body: "gift_body"; head: "gift_head" }
}
