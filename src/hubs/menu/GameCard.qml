import QtQuick
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Menu
import Brisundal.Rewards

/** A running game: whom it is against, since when, and what there is to do. All of it is the button that opens it. */
Tappable {
    id: card

    property var game ///< a UserGameItem
    property alias ground: plate.ground
    readonly property bool urgent: game.state !== "waiting"

    objectName: "game"
    implicitWidth: 230
    implicitHeight: 310
    onClicked: Sound.play("Click") // not when it is pressed: that may be a swipe

    background: Plate {
        id: plate
        ground: card.game.kind ? Theme.special : booster.visible ? Theme.neutral : card.urgent ? Theme.dialog : Theme.panel
        sunk: card.down ? 1 : 0
    }
    contentItem: Item {
        Item {
            y: plate.surfaceY
            width: card.width
            height: card.height - plate.depth

            UserProfileItem {
                card: card.game.opponent
                size: 108
                named: false
                anchors.horizontalCenter: parent.horizontalCenter
                y: 22
                AvatarBoosterEffect { booster: card.game.booster }
            }
            BoosterBadge { id: booster; multiplier: card.game.booster?.multiplier ?? -1; size: 68; y: 8; anchors { right: parent.right; rightMargin: 4 } }
            NameText {
                x: 12
                y: 134
                width: parent.width - 24
                height: 62
                text: card.game.opponent.name
                font.pixelSize: 34
                lineHeight: 0.75
            }
            GameText {
                objectName: "since"
                visible: card.game.lastMove > 0
                x: 12
                y: 192
                width: parent.width - 24
                height: 38
                text: Texts.duration(Math.max(0, Math.floor((RunningGames.now - card.game.lastMove) / 1000)))
                color: Theme.textSoft
                font.pixelSize: 28
                wrapMode: Text.NoWrap
            }
            RoundedBox {
                anchors { left: parent.left; right: parent.right; bottom: parent.bottom; margins: 12 }
                height: 56
                radius: 28
                color: card.urgent ? Theme.go.low : "transparent"
                border { width: card.urgent ? 4 : 0; color: Theme.go.rim }
                GameText {
                    anchors { fill: parent; leftMargin: 10; rightMargin: 10 }
                    text: Texts.of(card.game.state)
                    color: card.urgent ? Theme.go.text : Theme.textSoft
                    font.pixelSize: 34
                    wrapMode: Text.NoWrap
                }
            }
        }
        RoundedBox {
            visible: card.game.kind
            anchors { left: parent.left; right: parent.right; margins: 12 }
            y: plate.surfaceY - 16
            height: 40
            radius: 20
            color: Theme.bar.low
            border { width: 3; color: plate.ground.rim }
            GameText {
                anchors { fill: parent; leftMargin: 10; rightMargin: 10 }
                text: Texts.of(card.game.kind)
                color: Theme.highlight
                font.pixelSize: 26
                wrapMode: Text.NoWrap
            }
        }
    }

    FingerWatch { id: finger; onTouchedChanged: if (touched) RunningGames.touch(finger) }

    readonly property string which: game.order + "/" + game.id // the list may put another game on the same card
    onWhichChanged: pause()
}
