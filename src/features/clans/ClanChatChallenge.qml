import QtQuick
import Brisundal.Clans
import Brisundal.Data
import Brisundal.Kit

/** Below a challenge in the chat: the way to take it, or who has. */
Item {
    id: challenge

    property Item bubble ///< a ChatBubble
    readonly property var line: bubble.line

    width: 520
    height: Theme.touch

    GameButton {
        objectName: "takeChallenge"
        visible: !challenge.line.taken
        anchors.fill: parent
        text: Texts.of("clan_accept")
        textSize: Theme.normal
        picture: "duel"
        ground: challenge.line.own ? Theme.disabled : Theme.go
        onClicked: ClanPost.sendChallengeRequest(challenge.line.senderId, challenge.line.id)
    }
    Loader {
        active: !!challenge.line.rival
        anchors.fill: parent
        sourceComponent: Tappable {
            objectName: "rival"
            onClicked: if (!challenge.line.rival.me) Routes.open("Profile/" + challenge.line.rivalId)
            background: Plate { ground: ClanGround { } depth: 0 }

            Picture { id: versus; y: 24; anchors { left: parent.left; leftMargin: 16 } name: "versus" }
            UserProfileItem { id: rival; y: 20; anchors { left: versus.right; leftMargin: 16 } card: challenge.line.rival; size: 104; named: false }
            GameText {
                anchors { left: rival.right; right: parent.right; margins: 20 }
                height: parent.height
                text: rival.shown.name
                font.pixelSize: Theme.small
                maximumLineCount: 2
                elide: Text.ElideRight
            }
        }
    }
}
