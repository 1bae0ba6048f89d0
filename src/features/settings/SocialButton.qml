import QtQuick
import Brisundal.Data
import Brisundal.Kit

/** Leads to one of the game's pages elsewhere, and tells what the first visit earns. */
GameButton {
    id: button

    property int gems

    textSize: Theme.normal
    ground: Theme.special

    Plate {
        visible: button.gems
        ground: Theme.reward
        anchors { right: parent.right; rightMargin: -10; verticalCenter: parent.top }
        width: 150
        height: 64
        radius: 32
        depth: 6
        Row {
            anchors.centerIn: parent
            anchors.verticalCenterOffset: -3
            spacing: 4
            GameText {
                text: Texts.digits("+" + button.gems)
                color: Theme.reward.text
                font.pixelSize: Theme.small
                wrapMode: Text.NoWrap
            }
            Picture { name: "gem"; size: 46 }
        }
    }
}
