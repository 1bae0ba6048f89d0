import QtQuick
import Brisundal.Data
import Brisundal.Kit

/** Leads to one of the game's pages elsewhere, and tells what the first visit earns; afterwards it has a note. */
GameButton {
    id: button

    property int gems
    property string note

    textSize: Theme.normal
    ground: Theme.special

    Plate {
        id: tag
        visible: button.gems || button.note
        ground: button.gems ? Theme.reward : Theme.bar
        anchors { right: parent.right; rightMargin: -10; verticalCenter: parent.top }
        width: line.width + 48
        height: 64
        radius: 32
        depth: 6
        Row {
            id: line
            anchors.centerIn: parent
            anchors.verticalCenterOffset: -3
            spacing: 4
            GameText {
                text: button.gems ? Texts.gain(button.gems) : button.note
                color: tag.ground.text
                font.pixelSize: Theme.small
                wrapMode: Text.NoWrap
            }
            Picture { name: "gem"; size: 46; visible: button.gems }
        }
    }
}
