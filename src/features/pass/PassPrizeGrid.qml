import QtQuick
import Brisundal.Kit
import Brisundal.Rewards

/** Many prizes at a glance. */
Plate {
    id: plate

    property var cards: []

    height: grid.height + 56
    ground: Theme.bar

    CentredGrid {
        id: grid
        x: 12
        y: 24
        width: parent.width - 24
        cellWidth: plate.cards.length > 8 ? 160 : 200
        cellHeight: cellWidth
        spacing: 4
        Repeater {
            model: plate.cards
            Item {
                required property var modelData
                width: grid.cellWidth
                height: grid.cellHeight
                ResourceItem { card: parent.modelData; size: parent.width * 0.68; anchors.centerIn: parent }
            }
        }
    }
}
