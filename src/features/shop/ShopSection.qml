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
    property bool discountLabel: true ///< see ShopCard
    readonly property bool reduced: rows.some((row) => row.oldPrice > row.price) ///< then the cards have room for two prices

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
                height: section.reduced ? 624 : 580
                ground: section.ground
                discountLabel: section.discountLabel
                onClicked: ShopMenu.clicked(row)
            }
        }
    }
}
