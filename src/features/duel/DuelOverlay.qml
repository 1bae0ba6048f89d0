import QtQuick
import Brisundal.Data
import Brisundal.Duel
import Brisundal.Kit
import Brisundal.Match

/** What a duel adds to the table: under each player the time and the turns that may still be missed, and the talk. */
Item {
    id: overlay

    required property var match
    property var clock: TurnClock
    property var talk: InGameDialogMessage

    Item { // like the header, it never mirrors
        anchors.fill: parent
        LayoutMirroring.enabled: false
        LayoutMirroring.childrenInherit: true

        IconButton { objectName: "talk"; picture: "chat"; x: 16; y: 176; onClicked: overlay.talk.show() }
        Item { // the rival's move is told in this place
            opacity: overlay.match.lastMove.stage === OpponentController.Showing ? 0 : 1
            Behavior on opacity { NumberAnimation { duration: Theme.quick } }

            TimeoutMeter { x: 180; y: 196; clock: overlay.clock; ofPlayer: true }
            TimeoutMeter { x: overlay.width - width - 20; y: 196; clock: overlay.clock }
        }
        MessageItem { objectName: "my words"; x: 180; y: 330; content: overlay.talk.mine }
        MessageItem { objectName: "their words"; x: overlay.width - 410; y: 330; content: overlay.talk.theirs; ofRival: true }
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
    MouseArea { // the touch that ends the hint counts for the game, too: the clock runs
        objectName: "timer hint"
        anchors.fill: parent
        visible: overlay.clock.hinting
        onPressed: (mouse) => { overlay.clock.hinting = false; mouse.accepted = false }

        Rectangle { x: 350; y: 326; width: 56; height: 56; rotation: 45; color: Theme.dialog.high }
        Plate {
            x: 90
            y: 350
            width: 900
            height: 260
            ground: Theme.dialog
            Picture { id: sign; name: "time_up"; size: 170; anchors { left: parent.left; top: parent.top; margins: 36 } }
            GameText {
                anchors { left: sign.right; right: parent.right; top: parent.top; margins: Theme.gap }
                height: 140
                text: Texts.of("new_tutorial_43")
            }
            GameText {
                anchors { right: parent.right; bottom: parent.bottom; margins: 30; rightMargin: Theme.margin }
                text: Texts.of("new_tutorial_db_ok")
                color: Theme.highlight
            }
        }
    }
    MessagePanel { anchors.fill: parent; talk: overlay.talk }
}
