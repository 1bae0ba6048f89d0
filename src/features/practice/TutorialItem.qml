import QtQuick
import Brisundal.Data
import Brisundal.Kit

/** The card of a family, with the one who leads it. */
Tappable {
    id: card

    property int number
    property var leader ///< a UserAvatarData
    property color tint
    property bool taught ///< all its levels are played

    contentItem: Item {
        Avatar { layers: card.leader.layers; x: 50; y: 24 + plate.surfaceY; width: parent.width - 100; height: width }
        Plate {
            ground: Theme.paper
            radius: Theme.radiusSmall
            depth: 6
            x: 24
            y: parent.height - height - 40 + plate.surfaceY
            width: parent.width - 48
            height: 110
            GameText {
                anchors { fill: parent; margins: 12; bottomMargin: 18 }
                text: Texts.of("tutorial_" + card.number)
                color: Theme.paper.text
            }
            Picture { visible: card.taught; name: "check"; size: 100; y: -64; anchors { right: parent.right; rightMargin: -12 } }
        }
    }
    background: Plate {
        id: plate
        ground: Ground { high: Qt.lighter(card.tint, 1.15); low: card.tint; rim: Qt.lighter(card.tint, 1.6); edge: Qt.darker(card.tint, 1.8) }
        sunk: card.down ? 1 : 0
    }
    onPressed: Sound.play("Click")
}
