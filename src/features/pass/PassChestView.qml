import QtQuick
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Pass

/** What a locked chest may hold. A tap anywhere closes it. */
Item {
    id: view
    objectName: "chestOdds"

    required property BattlepassChestInfo dialog

    anchors.fill: parent

    DialogFrame {
        dialog: view.dialog
        title: Texts.of(view.dialog.chest.name)
        bodyWidth: 760
        ground: PassGround { }

        Picture { name: "chest_" + view.dialog.chest.model + "_open"; size: 240; anchors.horizontalCenter: parent.horizontalCenter }
        Column {
            width: parent.width
            spacing: 12
            Repeater {
                model: view.dialog.chest.lines
                Rectangle {
                    id: line
                    required property var modelData
                    width: parent.width
                    height: 104
                    radius: Theme.radiusSmall
                    color: Theme.bar.low
                    Row {
                        anchors.centerIn: parent
                        Picture { name: line.modelData.picture; size: 84 }
                        GameText { width: 380; height: 84; text: line.modelData.amount; wrapMode: Text.NoWrap }
                        GameText { width: 160; height: 84; text: line.modelData.chance; color: Theme.good; wrapMode: Text.NoWrap }
                    }
                }
            }
        }
    }
    MouseArea { anchors.fill: parent; onClicked: view.dialog.close() }
}
