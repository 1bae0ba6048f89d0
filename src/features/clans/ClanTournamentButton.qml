import QtQuick
import Brisundal.Clans
import Brisundal.Content
import Brisundal.Data
import Brisundal.Kit

/** Leads to the clans' tournament, and tells how that stands. */
Tappable {
    id: button

    property var tournament: ClanTournament.button ///< its `status` is a key; `title`, `pack` and `until` may be missing

    objectName: "clanTournament"
    implicitHeight: 150
    onPressed: Sound.play("Click")
    onClicked: ClanTournament.goToResult()
    background: Plate { ground: button.tournament.title ? Theme.special : Theme.panel; radius: 32; sunk: button.down ? 1 : 0 }

    ContentItem { id: pack; key: button.tournament.pack ?? "" }
    TimeCountDown { id: countDown; targetTime: button.tournament.until ?? new Date(0); label: button.tournament.status }
    Picture { id: sign; y: 6; anchors { left: parent.left; leftMargin: 14 } name: pack.files.icon ?? "trophy"; size: 128 }
    GameText {
        anchors { left: sign.right; right: parent.right; margins: 16 }
        y: 8
        height: 68
        text: Texts.of(button.tournament.title ?? "clan_tournament")
        horizontalAlignment: Text.AlignLeft
        wrapMode: Text.NoWrap
    }
    GameText {
        anchors { left: sign.right; right: parent.right; margins: 16 }
        y: 74
        height: 56
        text: countDown.text || (button.tournament.until ? "" : Texts.of(button.tournament.status))
        color: Theme.highlight
        font.pixelSize: Theme.tiny
        horizontalAlignment: Text.AlignLeft
        wrapMode: Text.NoWrap
    }
}
