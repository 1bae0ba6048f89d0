import QtQuick
import Brisundal.Data
import Brisundal.Kit

/** The one thing to do in the menu: now and then a light runs over it and its dice stir. */
Tappable {
    id: button

    implicitWidth: 660
    implicitHeight: 200
    onPressed: Sound.play("Click")

    background: Plate {
        id: plate
        ground: Theme.reward
        radius: 72
        depth: 22
        sunk: button.down ? 0.7 : 0

        RoundedBox { // the upper half shines
            x: 14
            y: 14 + plate.surfaceY
            width: parent.width - 28
            height: (parent.height - plate.depth) * 0.42
            radius: 56
            color: "#50ffffff"
        }
        Shine {
            pause: 12
            anchors { leftMargin: 40; rightMargin: 40; topMargin: plate.surfaceY + 8; bottomMargin: plate.depth - plate.surfaceY + 8 }
            onPlayed: stir.restart()
        }
    }
    contentItem: Item {
        Row {
            anchors.horizontalCenter: parent.horizontalCenter
            y: plate.surfaceY
            height: button.height - plate.depth
            spacing: 30
            Picture {
                id: dice
                name: "dice"
                size: 156
                anchors.verticalCenter: parent.verticalCenter
            }
            GameText {
                width: Math.min(implicitWidth, button.width - dice.width - 130)
                height: parent.height
                text: Texts.of("play")
                color: Theme.reward.text
                font.pixelSize: 108
                wrapMode: Text.NoWrap
            }
        }
    }
    SequentialAnimation {
        id: stir
        NumberAnimation { target: dice; property: "rotation"; to: -14; duration: 130; easing.type: Easing.OutQuad }
        NumberAnimation { target: dice; property: "rotation"; to: 11; duration: 160; easing.type: Easing.InOutQuad }
        NumberAnimation { target: dice; property: "rotation"; to: -6; duration: 150; easing.type: Easing.InOutQuad }
        NumberAnimation { target: dice; property: "rotation"; to: 0; duration: 240; easing.type: Easing.OutBack }
    }
}
