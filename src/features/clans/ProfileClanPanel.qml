import QtQuick
import Brisundal.Clans
import Brisundal.Data
import Brisundal.Kit

/** On a profile: the player's clan and role; or that there is none, and the way to invite them. */
Item {
    id: panel

    property var profile ///< the view, with its `info` and its `dialog`
    readonly property bool known: profile.info.id !== undefined
    property bool canInvite: known && !profile.info.mine && Clans.clan.id !== undefined
    readonly property var clan: profile.info.clan

    width: 984
    height: 150

    ClanInvitations { id: invitations }
    Tappable {
        id: card
        objectName: "profileClan"
        anchors.fill: parent
        enabled: !!panel.clan
        onPressed: Sound.play("Click")
        onClicked: invitations.onBtnClanClicked(panel.clan.id)
        background: Plate { ground: ClanGround { } radius: 32; sunk: card.down ? 1 : 0 }

        Picture { id: logo; y: 10; anchors { left: parent.left; leftMargin: 20 } name: panel.clan ? ClanLogos.getLogo(panel.clan.logo) : "clan"; opacity: panel.clan ? 1 : 0.4; size: 120 }
        GameText {
            anchors { left: logo.right; right: role.left; margins: 20 }
            height: 138
            text: panel.known ? panel.clan?.name ?? Texts.of("clan_without") : "-"
            horizontalAlignment: Text.AlignLeft
            wrapMode: Text.NoWrap
            elide: Text.ElideRight
        }
        GameText {
            id: role
            anchors { right: parent.right; rightMargin: 32 }
            width: panel.clan ? 240 : 380
            height: 138
            text: panel.clan ? Texts.of(panel.clan.role) : ""
            color: Theme.highlight
            font.pixelSize: Theme.small
        }
    }
    Tappable { // the player's own logo leads on to the clan's tournament
        objectName: "profileClanLogo"
        visible: !!panel.clan && !!panel.profile.info.mine
        anchors.left: parent.left
        width: 160
        height: parent.height
        onPressed: Sound.play("Click")
        onClicked: if (invitations.onBtnClanClicked(panel.clan.id)) Routes.open("Menu/ClanTournament")
    }
    GameButton {
        objectName: "inviteToClan"
        visible: !panel.clan && panel.canInvite
        enabled: !invitations.invited
        anchors.right: parent.right
        width: 400
        height: parent.height
        text: Texts.of("clan_invite")
        textSize: Theme.normal
        picture: "mail"
        ground: Theme.go
        onClicked: invitations.onInviteClanBtnCalled(panel.profile.info.id)
    }
}
