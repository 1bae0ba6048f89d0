import QtQuick
import Brisundal.Kit

/** A title on a ribbon, as it lies over the upper edge of dialogs and panels. Nothing that is pressed looks like it. */
Item {
    id: ribbon

    property alias text: label.text
    property Ground ground: Theme.title

    width: Math.min(760, Math.max(460, label.implicitWidth + 200))
    height: 128

    component Strip: Rectangle { // two of them, slanted against each other, make a swallow's tail
        property real slant
        width: parent.width
        height: 45
        color: ribbon.ground.low
        antialiasing: true
        transform: Matrix4x4 { matrix: Qt.matrix4x4(1, slant, 0, slant < 0 ? 30 : 0, 0, 1, 0, 0, 0, 0, 1, 0, 0, 0, 0, 1) }
    }
    Repeater {
        model: 2
        Item {
            required property int index
            x: index * (ribbon.width - width)
            y: 38
            width: 110
            height: 89
            rotation: index * 180
            Strip { slant: 2 / 3 }
            Strip { slant: -2 / 3; y: 44 }
        }
    }
    Rectangle {
        anchors { fill: parent; leftMargin: 56; rightMargin: 56; bottomMargin: 16 }
        radius: 6
        gradient: Gradient {
            GradientStop { position: 0; color: ribbon.ground.high }
            GradientStop { position: 1; color: ribbon.ground.low }
        }
        border { width: 4; color: ribbon.ground.edge }

        Repeater { // the seams
            model: [10, parent.height - 13]
            Rectangle {
                required property real modelData
                x: 4
                y: modelData
                width: parent.width - 8
                height: 3
                color: ribbon.ground.rim
            }
        }
        GameText {
            id: label
            anchors { fill: parent; leftMargin: Theme.gap; rightMargin: Theme.gap }
            color: ribbon.ground.text
            font.pixelSize: Theme.large
            wrapMode: Text.NoWrap
            elide: Text.ElideMiddle // the end of a site's name tells whose it is
        }
    }
}
