import QtQuick
import Brisundal.Kit
import Brisundal.Solo

Rectangle {
    color: Theme.paper.low

    Repeater {
        model: [{ type: "freeze" }, { type: "combo_bubble" }, { type: "combo" }, { type: "combo", travels: true, step: 1 }, { type: "combo", disabled: true }]
        ModifierMark {
            required property var modelData
            required property int index
            modifier: Object.assign({ cell: index, multiplier: index, held: [2, 3, 4], step: 0, travels: false, disabled: false, source: -1, order: 0 }, modelData)
            areaOf: (cell) => Qt.rect(400, 200 + 200 * cell, 220, 150)
        }
    }
}
