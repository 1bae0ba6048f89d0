import QtQuick
import Brisundal.Clans
import Brisundal.Data
import Brisundal.Kit

PageFrame {
    id: view
    objectName: "clanEdit"

    title: Texts.of("clan_edit")
    ground: ClanGround { }

    ClanForm { anchors.fill: parent; editing: true; onDone: view.dialog.close() }
}
