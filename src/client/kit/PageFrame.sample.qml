import QtQuick
import Brisundal.Data
import Brisundal.Kit

PageFrame {
    id: page

    readonly property var variants: ["list", "grid", "waiting", "empty"]
    property string variant

    title: Texts.of("masters")
    infoButton: variant === "list"
    closeButton: variant === "grid"

    ScrollList {
        id: list
        visible: !grid.visible
        anchors { fill: parent; margins: Theme.gap }
        model: page.variant === "list" ? 500 : 0
        waiting: page.variant === "waiting"
        emptyText: Texts.of("clan_tournament_not_active_yet")
        emptyPicture: "empty_clan"
        delegate: Plate {
            id: row
            required property int index
            width: list.rowWidth
            height: 200
            Picture { name: "gems_5"; size: 140; y: 24; anchors { left: parent.left; margins: Theme.gap } }
            PriceButton { price: 10 * row.index; y: 22; anchors { right: parent.right; margins: Theme.gap } }
        }
    }
    ScrollGrid {
        id: grid
        visible: page.variant === "grid"
        anchors { fill: parent; margins: Theme.gap }
        model: 500
        delegate: Item {
            required property int index
            width: grid.cellWidth
            height: grid.cellHeight
            Plate { anchors { fill: parent; margins: 20 } }
            Picture { name: "cover_" + (1 + parent.index % 4); size: 200; anchors.centerIn: parent }
        }
    }
}
