import QtQuick
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Shop

/** Cards of one kind under their ribbon, three to a shelf. Without any it isn't there. */
Column {
    id: section

    property string title ///< the key of a text; none: no ribbon
    property var rows: []
    property Ground ground: Theme.panel
    property int cardWidth: 320

    visible: rows.length > 0
    width: parent.width
    spacing: 20

    Ribbon { visible: section.title; text: Texts.of(section.title); anchors.horizontalCenter: parent.horizontalCenter }
    Grid {
        anchors.horizontalCenter: parent.horizontalCenter
        columns: Math.min(3, Math.max(1, section.rows.length))
        columnSpacing: 28
        rowSpacing: 36
        Repeater {
            model: section.rows
            ShopCard {
                required property var modelData
                row: modelData
                width: section.cardWidth
                ground: section.ground
                onClicked: ShopMenu.clicked(row)
            }
        }
    }
}
