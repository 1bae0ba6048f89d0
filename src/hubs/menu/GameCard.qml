import QtQuick
import QtQuick.Controls.Basic
import Brisundal.Data
import Brisundal.Kit

/** A running game: whom it is against, and what there is to do. All of it is the button that opens it. */
AbstractButton {
    id: card

    property var game ///< a UserGameItem
    readonly property bool urgent: game.state !== "waiting"

    implicitWidth: 250
    implicitHeight: 388
    enabled: game.canOpen
    onPressed: Sound.play("Click")

    background: Plate {
        id: plate
        sunk: card.down ? 1 : 0
    }
    contentItem: Item {
        Item {
            y: plate.surfaceY
            width: card.width
            height: card.height - plate.depth

            UserProfileItem {
                card: card.game.opponent
                size: 148
                named: false
                anchors.horizontalCenter: parent.horizontalCenter
                y: 20
            }
            GameText {
                x: 14
                y: 174
                width: parent.width - 28
                height: 84
                text: card.game.opponent.name
                font.pixelSize: Theme.small
                maximumLineCount: 2
                lineHeight: 0.8
                elide: Text.ElideRight
            }
            GameText {
                x: 14
                y: 254
                width: parent.width - 28
                height: 38
                text: card.game.kind ? Texts.of(card.game.kind) : Texts.duration(card.game.timePassed)
                color: card.game.kind ? Theme.highlight : Theme.textSoft
                font.pixelSize: Theme.tiny
                wrapMode: Text.NoWrap
            }
            Rectangle {
                anchors { left: parent.left; right: parent.right; bottom: parent.bottom; margins: 14 }
                height: 66
                radius: 28
                color: card.urgent && card.enabled ? Theme.go.low : "transparent"
                border { width: card.urgent && card.enabled ? 4 : 0; color: Theme.go.rim }
                GameText {
                    anchors { fill: parent; margins: 8 }
                    text: Texts.of(card.game.state)
                    color: card.urgent && card.enabled ? Theme.go.text : Theme.textSoft
                    font.pixelSize: Theme.small
                    wrapMode: Text.NoWrap
                }
            }
        }
    }
}
