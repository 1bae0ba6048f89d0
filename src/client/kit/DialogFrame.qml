import QtQuick
import Brisundal.Kit

/**
 * The body of a dialog: it pops in and out, carries a title on its upper edge and grows with its content.
 * What is declared in it stands in a column.
 */
Item {
    id: frame

    required property BaseDialog dialog
    property string title
    property bool closeButton: false
    property int bodyWidth: 920
    property Ground ground: Theme.dialog
    property string showSound: "SwishIn"
    property string hideSound: "SwishOut"
    default property alias content: column.data

    anchors.fill: parent

    Item {
        id: body
        anchors.centerIn: parent
        width: frame.bodyWidth
        height: column.height + 2 * Theme.margin + (frame.title ? 60 : 0) + Theme.depth
        opacity: 0
        scale: 0.7

        Plate {
            anchors.fill: parent
            ground: frame.ground
            radius: 64
        }
        Image {
            anchors { fill: parent; margins: 20; bottomMargin: 20 + Theme.depth } // keeps off the round corners
            source: "qrc:/assets/pictures/wallpaper.svg"
            sourceSize: Qt.size(540, 540)
            fillMode: Image.Tile
            opacity: 0.05
        }
        Column {
            id: column
            x: Theme.margin
            y: Theme.margin + (frame.title ? 60 : 0)
            width: parent.width - 2 * Theme.margin
            spacing: Theme.margin
        }
        Ribbon {
            visible: frame.title
            text: frame.title
            anchors.horizontalCenter: parent.horizontalCenter
            y: -height / 2
        }
        CloseButton {
            visible: frame.closeButton
            anchors { right: parent.right; rightMargin: -24; top: parent.top; topMargin: -48 }
            onClicked: frame.dialog.dismiss()
        }
    }

    states: State {
        name: "open"
        when: frame.dialog.open
        PropertyChanges { target: body; opacity: 1; scale: 1 }
    }
    transitions: [
        Transition {
            to: "open"
            ScriptAction { script: Sound.play(frame.showSound) }
            NumberAnimation { target: body; property: "scale"; duration: Theme.quick; easing.type: Easing.OutBack }
            NumberAnimation { target: body; property: "opacity"; duration: Theme.quick; easing.type: Easing.OutCubic }
        },
        Transition {
            from: "open"
            ScriptAction { script: Sound.play(frame.hideSound) }
            NumberAnimation { target: body; property: "scale"; to: 1.3; duration: Theme.quick; easing.type: Easing.OutCubic }
            NumberAnimation { target: body; property: "opacity"; duration: Theme.quick; easing.type: Easing.OutCubic }
        }
    ]
}
