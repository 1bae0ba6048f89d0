import QtQuick
import QtQuick.Controls.Basic
import Brisundal.Data
import Brisundal.Kit

/** The one thing to do in the menu: now and then a light runs over it and its dice stir. */
AbstractButton {
    id: button

    implicitWidth: 700
    implicitHeight: 236
    onPressed: Sound.play("Click")

    background: Plate {
        id: plate
        ground: Theme.reward
        radius: 84
        depth: 26
        sunk: button.down ? 0.7 : 0

        Rectangle { // the upper half shines
            x: 14
            y: 14 + plate.surfaceY
            width: parent.width - 28
            height: (parent.height - plate.depth) * 0.42
            radius: 66
            color: "#50ffffff"
        }
        Item {
            anchors { fill: parent; leftMargin: 40; rightMargin: 40; topMargin: plate.surfaceY + 8; bottomMargin: plate.depth - plate.surfaceY + 8 }
            clip: true
            Rectangle {
                id: light
                width: 90
                height: parent.height * 1.6
                y: -parent.height * 0.3
                x: -width * 2
                rotation: 18
                opacity: 0.55
                gradient: Gradient {
                    orientation: Gradient.Horizontal
                    GradientStop { position: 0; color: "#00ffffff" }
                    GradientStop { position: 0.5; color: "#ffffff" }
                    GradientStop { position: 1; color: "#00ffffff" }
                }
            }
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
                size: 184
                anchors.verticalCenter: parent.verticalCenter
            }
            GameText {
                width: Math.min(implicitWidth, button.width - dice.width - 130)
                height: parent.height
                text: Texts.of("play")
                color: Theme.reward.text
                font.pixelSize: 124
                wrapMode: Text.NoWrap
            }
        }
    }
    IdleMotion {
        pause: 12
        running: button.visible
        onPlay: shine.restart()
    }
    ParallelAnimation {
        id: shine
        NumberAnimation { target: light; property: "x"; from: -180; to: button.width; duration: 700; easing.type: Easing.InOutQuad }
        SequentialAnimation {
            NumberAnimation { target: dice; property: "rotation"; to: -14; duration: 130; easing.type: Easing.OutQuad }
            NumberAnimation { target: dice; property: "rotation"; to: 11; duration: 160; easing.type: Easing.InOutQuad }
            NumberAnimation { target: dice; property: "rotation"; to: -6; duration: 150; easing.type: Easing.InOutQuad }
            NumberAnimation { target: dice; property: "rotation"; to: 0; duration: 240; easing.type: Easing.OutBack }
        }
    }
}
