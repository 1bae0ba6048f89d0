import QtQuick
import Brisundal.Kit

/** The game's button: it stands out, sinks under the finger and clicks. Its ground tells what it does. */
Tappable {
    id: button

    property Ground ground: Theme.neutral
    property string picture
    property int textSize: Theme.large

    readonly property int pictureSize: Math.round(height * 0.55)
    readonly property real textRoom: contentItem.width - content.pictureRoom

    implicitWidth: Math.max(Theme.touch, leftPadding + rightPadding + contentItem.implicitWidth)
    implicitHeight: Theme.touch
    horizontalPadding: text ? 44 : 0
    topPadding: plate.surfaceY
    bottomPadding: Theme.depth - plate.surfaceY

    background: Plate {
        id: plate
        ground: button.enabled && !button.asleep ? button.ground : Theme.disabled
        sunk: button.down ? 1 : 0
    }
    contentItem: Item {
        implicitWidth: content.pictureRoom + label.implicitWidth

        Row {
            id: content
            readonly property real pictureRoom: button.picture ? button.pictureSize + (button.text ? spacing : 0) : 0
            anchors.centerIn: parent
            height: parent.height
            spacing: 20
            Picture {
                visible: name
                name: button.picture
                size: button.pictureSize
                anchors.verticalCenter: parent.verticalCenter
            }
            GameText {
                id: label
                visible: text
                width: Math.min(implicitWidth, button.textRoom)
                height: parent.height
                text: button.text
                color: plate.ground.text
                font.pixelSize: button.textSize
                wrapMode: Text.NoWrap
            }
        }
    }
    onPressed: Sound.play("Click")
}
