import QtQuick
import Brisundal.Clans
import Brisundal.Data
import Brisundal.Kit

/** Below an invitation or a request to join, in a private chat. */
Row {
    id: box

    property Item bubble ///< a ChatBubble
    readonly property var line: bubble.line

    spacing: Theme.gap

    GameButton {
        objectName: "acceptClanRequest"
        width: 340
        text: Texts.of("clan_accept")
        textSize: Theme.normal
        ground: Theme.go
        onClicked: invitations.accept(box.line.requestId, box.line.isInvite, box.line.senderId)

        ClanInvitations { id: invitations }
    }
    GameButton {
        objectName: "showClan"
        visible: box.line.isInvite
        width: 340
        horizontalPadding: Theme.gap
        text: Texts.of("clan")
        textSize: Theme.normal
        picture: "clan"
        onClicked: Clans.getClanInfo(box.line.clanId)
    }
}
