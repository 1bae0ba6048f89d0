import QtQuick
import Brisundal.Data
import Brisundal.Kit

/** Over everything: the toast, and that the game waits for a reply or is finding its way back to the server. */
Item {
    property size window: Qt.size(width, height) ///< the shade covers all of it, also what is beside the screen
    readonly property alias noteHeight: note.raised ///< what it needs at the lower edge

    MouseArea {
        anchors.fill: parent
        enabled: Loading.waiting
    }
    Rectangle {
        id: shade
        anchors.centerIn: parent
        width: parent.window.width
        height: parent.window.height
        color: Qt.alpha(Theme.shade, 0.5)
        opacity: Loading.waiting ? 1 : 0
        visible: opacity > 0
        Behavior on opacity {
            id: change
            SequentialAnimation {
                PauseAnimation { duration: change.targetValue ? Theme.quick : 0 } // most replies are faster than the eye
                NumberAnimation { duration: Theme.quick }
            }
        }

        Plate {
            width: 280
            height: width + depth
            ground: Theme.bar
            anchors.centerIn: parent
            scale: 0.7 + 0.3 * shade.opacity

            Spinner {
                anchors { centerIn: parent; verticalCenterOffset: -parent.depth / 2 }
            }
        }
    }
    ToastView { }
    Plate { // as wide as the window: the screen ends at it
        id: note
        readonly property bool shown: Loading.reconnecting
        property real raised: shown ? line.height : 0
        ground: Theme.bar
        radius: 0
        width: parent.window.width + 40 // only its upper rim is seen
        height: line.height + 40
        anchors.horizontalCenter: parent.horizontalCenter
        y: parent.height - raised
        visible: raised > 0
        Behavior on raised { NumberAnimation { duration: Theme.calm; easing.type: Easing.OutBack } }

        Row {
            id: line
            anchors.horizontalCenter: parent.horizontalCenter
            height: 72
            spacing: Theme.gap
            Spinner {
                size: 48
                anchors.verticalCenter: parent.verticalCenter
            }
            GameText {
                text: Texts.of("reconnecting")
                font.pixelSize: Theme.small
                height: parent.height
                wrapMode: Text.NoWrap
            }
        }
    }
}
