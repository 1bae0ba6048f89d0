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

    Rays { visible: !view.closed; anchors.centerIn: house; size: 620; opacity: 0.35; turning: false }
    Picture { id: house; anchors.horizontalCenter: parent.horizontalCenter; name: "club_house"; size: 520; opacity: view.closed ? 0.5 : 1 }
    GameText {
        id: words
        anchors { top: house.bottom; left: parent.left; right: parent.right; leftMargin: Theme.margin; rightMargin: Theme.margin }
        height: 130
        text: Texts.of(view.closed ? "club_is_not_active" : view.unanswered ? "no_answer" : "club_info_01")
    }
    Plate {
        visible: !view.closed && !view.unanswered
        anchors { top: words.bottom; bottom: enter.top; left: parent.left; right: parent.right; margins: Theme.margin; topMargin: 12; bottomMargin: 36 }
        ground: Theme.bar
        depth: 0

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
