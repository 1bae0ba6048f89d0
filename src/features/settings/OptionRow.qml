import QtQuick
import Brisundal.Kit

/** A line of the settings: what it is about, and how it stands. All of it is the button that changes it. */
Tappable {
    id: row

    property string picture
    property string value ///< for those that are no switches
    property bool on: false ///< for switches
    property bool isSwitch: false

    width: parent ? parent.width : 0
    implicitHeight: Theme.touch
    onPressed: Sound.play("Click")

    background: Plate {
        id: plate
        ground: Theme.bar
        depth: 8
        sunk: row.down ? 1 : 0
    }
    contentItem: Item {
        Item {
            y: plate.surfaceY
            width: parent.width
            height: parent.height - plate.depth

            Picture {
                id: icon
                name: row.picture
                size: 88
                anchors { left: parent.left; leftMargin: 28; verticalCenter: parent.verticalCenter }
            }
            GameText {
                anchors { left: icon.right; leftMargin: 28; right: row.isSwitch ? toggle.left : state.left; rightMargin: 16 }
                height: parent.height
                horizontalAlignment: Text.AlignLeft
                text: row.text
                wrapMode: Text.NoWrap
            }
            Toggle {
                id: toggle
                visible: row.isSwitch
                on: row.on
                anchors { right: parent.right; rightMargin: 24; verticalCenter: parent.verticalCenter }
            }
            Plate {
                id: state
                visible: !row.isSwitch
                anchors { right: parent.right; rightMargin: 24; verticalCenter: parent.verticalCenter }
                width: 300
                height: 88
                radius: 44
                depth: 6
                ground: Theme.neutral

                GameText {
                    anchors { fill: parent; leftMargin: 16; rightMargin: 16; bottomMargin: parent.depth }
                    text: row.value
                    font.pixelSize: Theme.small
                    wrapMode: Text.NoWrap
                }
            }
        }
    }
}
