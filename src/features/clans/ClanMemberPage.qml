import QtQuick
import Brisundal.Chat
import Brisundal.Clans
import Brisundal.Data
import Brisundal.Kit

/** For a member: the clan, its tournament and its chat. */
Item {
    id: page
    objectName: "clanRoom"

    required property var clan
    required property var room ///< a ClanChat
    readonly property bool waiting: room.waiting

    ChatPanel {
        anchors { fill: parent; topMargin: tournament.y + tournament.height + 12 }
        room: page.room
        waiting: page.waiting
        emptyText: Texts.of("clan_chat_empty")
        onHeld: (line) => actions.show(line.card, ["challenge_player", "clan_report"], line)
    }
    ClanRow {
        id: head
        objectName: "ownClan"
        x: Theme.margin
        width: 984
        record: page.clan
        note: Texts.of("online_members") + ": " + Texts.number(page.room.onlineMemberCount)
        onClicked: Clans.showOwnClan()
    }
    ClanTournamentButton {
        id: tournament
        anchors { top: head.bottom; topMargin: Theme.gap; left: head.left }
        width: challenge.visible ? 580 : 984
    }
    GameButton {
        id: challenge
        objectName: "postChallenge"
        visible: page.room.offersChallenge
        anchors { top: tournament.top; bottom: tournament.bottom; right: head.right }
        width: 380
        horizontalPadding: 20
        text: Texts.of("challenge_player")
        textSize: Theme.normal
        picture: "duel"
        ground: pause.running ? Theme.disabled : Theme.go // a tap tells how long
        onClicked: page.room.sendChallengeMessage()

        TimeCountDown { id: pause; targetTime: page.room.challengeReadyAt }
    }
    ClanActionPopup {
        id: actions
        anchors.topMargin: -Theme.gap
        onChosen: (action) => {
            if (action === "profile_title") page.room.showProfile(subject.senderId)
            else if (action === "clan_report") page.room.reportMessage(subject.id, subject.senderId)
            else ClanPost.sendChallengeRequest(subject.senderId)
        }
    }
}
