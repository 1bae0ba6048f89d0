import QtQuick
import Brisundal.Duel
import Brisundal.Kit
import Brisundal.Match

/** What a duel adds to the table: under each player the time and the turns that may still be missed, and the talk. */
Item {
    id: overlay

    required property var match
    property var clock: TurnClock
    property var talk: InGameDialogMessage
    readonly property bool telling: match.lastMove.stage !== OpponentController.Hidden ///< the rival's last move

    Item { // like the header, it never mirrors
        anchors.fill: parent
        LayoutMirroring.enabled: false
        LayoutMirroring.childrenInherit: true

        Item { // the rival's move is told in this place, and its dice fly off from here
            visible: opacity > 0
            opacity: overlay.telling ? 0 : 1
            Behavior on opacity { NumberAnimation { duration: Theme.quick } }

            IconButton { objectName: "talk"; picture: "chat"; x: 16; y: 176; onClicked: overlay.talk.show() }
            TimeoutMeter { objectName: "my time"; x: 180; y: 196; clock: overlay.clock; ofPlayer: true }
            TimeoutMeter { x: overlay.width - width - 20; y: 196; clock: overlay.clock }
        }
        MessageItem { objectName: "my words"; x: 180; y: overlay.telling ? 640 : 330; content: overlay.talk.mine }
    }
    Rectangle { // the screen's edge glows while the player's time runs out
        anchors.fill: parent
        visible: overlay.clock.warning
        color: "transparent"
        border { width: 14; color: Theme.stop.high }
        SequentialAnimation on opacity {
            running: overlay.clock.warning
            loops: Animation.Infinite
            NumberAnimation { from: 0; to: 0.9; duration: 300 }
            NumberAnimation { to: 0; duration: 700 }
        }
    }
    MessagePanel { anchors.fill: parent; talk: overlay.talk }
    MessageItem { // also while one is looking for an answer: then below the panel
        objectName: "their words"
        x: overlay.width - 410
        y: overlay.talk.open ? 1262 : overlay.telling ? 640 : 330
        content: overlay.talk.theirs
        ofRival: true
    }
}
