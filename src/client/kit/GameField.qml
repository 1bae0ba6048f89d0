import QtQuick
import QtQuick.Controls.Basic
import Brisundal.Kit

/** A line for the player to type in. */
TextField {
    id: field

    property bool suggests: false ///< its text until the first touch, which selects it: typing replaces it

    implicitHeight: Theme.touch
    leftPadding: Theme.margin
    rightPadding: Theme.margin
    color: Theme.text
    placeholderTextColor: Theme.textSoft
    selectionColor: Theme.neutral.high
    selectedTextColor: Theme.neutral.text
    font { family: GameFont.name; weight: Font.Bold; pixelSize: Theme.normal }
    horizontalAlignment: TextInput.AlignLeft // where reading begins, whatever is typed
    verticalAlignment: TextInput.AlignVCenter
    selectByMouse: true
    onReleased: {
        if (suggests) Qt.callLater(selectAll) // the field itself still has to place its cursor
        suggests = false
    }

    background: Plate {
        ground: Theme.bar
        depth: 0

        Rectangle { // where the player is typing
            anchors.fill: parent
            radius: parent.radius
            color: "transparent"
            border { width: 5; color: Theme.highlight }
            opacity: field.activeFocus ? 1 : 0
            Behavior on opacity { NumberAnimation { duration: Theme.quick } }
        }
    }
}
