import QtQuick
import QtQuick.Controls.Basic
import Brisundal.Kit

/** A line of the settings: what it is about, and how it stands. All of it is the button that changes it. */
AbstractButton {
    id: row

    property string picture
    property string value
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
                anchors { left: icon.right; leftMargin: 28; right: state.left; rightMargin: 16 }
                height: parent.height
                horizontalAlignment: Text.AlignLeft
                text: row.text
                wrapMode: Text.NoWrap
            }
            Plate {
                id: state
                anchors { right: parent.right; rightMargin: 24; verticalCenter: parent.verticalCenter }
                width: row.isSwitch ? 210 : 300
                height: 88
                radius: 44
                depth: 6
                ground: !row.isSwitch ? Theme.neutral : row.on ? Theme.go : Theme.disabled

                Rectangle { // the knob
                    id: knob
                    readonly property real away: parent.width - width - 8
                    visible: row.isSwitch
                    width: 66
                    height: 66
                    radius: 33
                    y: 8
                    x: row.on !== row.mirrored ? away : 8
                    Behavior on x { NumberAnimation { duration: Theme.quick; easing.type: Easing.OutBack } }
                }
                GameText {
                    x: row.isSwitch && row.on === row.mirrored ? 78 : 16
                    width: parent.width - (row.isSwitch ? 94 : 32)
                    height: parent.height - parent.depth
                    text: row.value
                    color: state.ground.text
                    font.pixelSize: Theme.small
                    wrapMode: Text.NoWrap
                }
            }
        }
    }
}
