import QtQuick
import Brisundal.Clans
import Brisundal.Data
import Brisundal.Kit

DialogFrame {
    id: view

    title: Texts.of("clan_pick_logo")
    closeButton: true
    ground: ClanGround { }

    Grid {
        columns: 4

        Repeater {
            model: ClanLogos.count
            Tappable {
                id: cell
                required property int index
                objectName: "logo" + index
                width: 206
                height: 206
                scale: down ? 0.92 : 1
                onPressed: Sound.play("Click")
                onClicked: view.dialog.clanLogoButtonClicked(index)
                Plate { visible: cell.index === view.dialog.current; anchors { fill: parent; margins: 6 } ground: Theme.reward; depth: 0 }
                Picture { name: ClanLogos.getLogo(cell.index); size: 176; anchors.centerIn: parent }
            }
        }
    }
}
