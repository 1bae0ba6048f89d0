import QtQuick
import Brisundal.Data
import Brisundal.Kit

/** The card before the running games, which adds one to them. */
Tappable {
    id: card

    implicitWidth: 200
    implicitHeight: 310
    onPressed: Sound.play("Click")

    background: Plate {
        id: plate
        ground: Theme.neutral
        sunk: card.down ? 1 : 0
    }
    contentItem: Item {
        Plate {
            anchors.horizontalCenter: parent.horizontalCenter
            y: 36 + plate.surfaceY
            width: 116
            height: 122
            radius: 58
            depth: 6
            ground: Theme.go
            Picture { name: "plus"; size: 76; x: 20; y: 20 }
        }
        GameText {
            x: 14
            y: 172 + plate.surfaceY
            width: parent.width - 28
            height: 112
            text: Texts.of("new_game")
            font.pixelSize: 42
            lineHeight: 0.8
        }
    }
}
