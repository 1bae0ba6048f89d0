import QtQuick
import Brisundal.Chat
import Brisundal.Data
import Brisundal.Kit

/** In the club: its chat, or in that one's place who is there and the way out. */
Item {
    id: view
    objectName: "clubRoom"

    required property var room ///< a ClubChatManager
    property bool showsMembers: false

    ChatPanel {
        visible: !view.showsMembers
        anchors { fill: parent; topMargin: head.height + 6 }
        room: view.room
        onHeld: (line) => view.room.report(line.senderId)
    }
    ClubMembers {
        id: members
        visible: view.showsMembers
        anchors { top: head.bottom; bottom: leave.top; left: parent.left; right: parent.right; margins: Theme.gap; leftMargin: Theme.margin; rightMargin: Theme.margin }
        model: view.room.members
    }
    GameButton {
        id: leave
        objectName: "leaveClub"
        visible: view.showsMembers
        anchors { bottom: parent.bottom; bottomMargin: 36; horizontalCenter: parent.horizontalCenter }
        width: 720
        text: Texts.of("club_leave")
        ground: Theme.stop
        onClicked: view.room.leaveClub()
    }
    Tappable {
        id: head
        objectName: "members"
        anchors.horizontalCenter: parent.horizontalCenter
        width: 984
        height: Theme.touch
        onPressed: Sound.play("Click")
        onClicked: view.showsMembers = !view.showsMembers
        background: Plate { ground: Theme.special; sunk: head.down ? 1 : 0 }

        Picture { id: sign; y: 6; anchors { left: parent.left; leftMargin: 20 } name: "club_house"; size: 120 }
        GameText {
            anchors { left: sign.right; right: way.left; margins: 20 }
            height: parent.height - Theme.depth
            horizontalAlignment: Text.AlignLeft
            text: Texts.of("club_members", members.count)
            wrapMode: Text.NoWrap
        }
        Picture { id: way; y: 22; anchors { right: parent.right; rightMargin: 32 } name: view.showsMembers ? "chat" : "friends"; size: 88 }
    }
}
