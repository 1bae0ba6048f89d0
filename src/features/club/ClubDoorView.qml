import QtQuick
import Brisundal.Club
import Brisundal.Data
import Brisundal.Kit

/** Before the club: the house, who is in it, and the way in. */
Item {
    id: view

    required property var door ///< a ClubDoor
    readonly property bool closed: door.state === ClubDoor.Closed
    readonly property bool unanswered: door.state === ClubDoor.Unanswered

    Rays { anchors.centerIn: house; size: house.size * 1.6; opacity: view.closed ? 0.2 : 0.6; turning: false }
    Picture {
        id: house
        anchors.horizontalCenter: parent.horizontalCenter
        y: view.closed || view.unanswered ? (parent.height - size) * 0.3 : 0 // with nobody to show it stands in the middle
        name: "club_house"
        size: view.closed || view.unanswered ? 680 : 520
        opacity: view.closed ? 0.5 : 1
    }
    GameText {
        id: words
        anchors { top: house.bottom; left: parent.left; right: parent.right; leftMargin: Theme.margin; rightMargin: Theme.margin }
        height: 130
        font.pixelSize: Theme.large
        text: Texts.of(view.closed ? "club_is_not_active" : view.unanswered ? "no_answer" : "club_info_01")
    }
    Plate {
        visible: !view.closed && !view.unanswered
        anchors { top: words.bottom; bottom: enter.top; left: parent.left; right: parent.right; margins: Theme.margin; topMargin: 12; bottomMargin: 36 }
        ground: Ground { high: "#5b27ac"; low: "#371577"; rim: "#b98bf0"; edge: "#230b52" }

        ClubMembers {
            anchors { fill: parent; topMargin: 8; bottomMargin: 8 }
            model: view.door.members
            waiting: view.door.state === ClubDoor.Waiting
            emptyText: Texts.of("club_queue_empty")
        }
    }
    GameButton {
        id: enter
        objectName: view.unanswered ? "knock" : "joinClub"
        visible: !view.closed
        enabled: view.door.state !== ClubDoor.Waiting
        anchors { bottom: parent.bottom; bottomMargin: 36; horizontalCenter: parent.horizontalCenter }
        width: 720
        text: Texts.of(view.unanswered ? "retry" : "club_join")
        ground: Theme.go
        onClicked: view.unanswered ? view.door.knock() : view.door.joinClub()
    }
}
