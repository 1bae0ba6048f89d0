import QtQuick
import Brisundal.Board

BoardPanelView {
    function prize(picture, amount) { return { picture, amount, layers: [], remoteKind: -1, remoteNumber: -1, label: "", copies: 1, chest: false } }

    dialog: MenuPanelDialog {
        open: true
        endTime: new Date(Date.now() + 5.5e7)
        prizes: [[prize("gem", 1200), prize("ticket", 5), prize("chest_ruby", 0)], [prize("gem", 100), prize("chest_gold", 0)], []]
    }
}
