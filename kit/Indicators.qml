import QtQuick
import Brisundal.Data
import Brisundal.Kit

/** Over everything: that the game waits for a reply, or is finding its way back to the server. */
Item {
    id: indicators

    Rectangle {
        anchors.fill: parent
        color: Theme.shade
        opacity: Loading.waiting ? 0.5 : 0
        visible: opacity > 0
        Behavior on opacity { NumberAnimation { duration: Theme.quick } }
        MouseArea { anchors.fill: parent }
    }
    Spinner {
        visible: Loading.waiting
        anchors.centerIn: parent
    }
    Plate {
        id: note
        readonly property bool shown: Loading.reconnecting
        ground: Theme.bar
        width: line.width + 2 * Theme.margin
        height: 120
        anchors.horizontalCenter: parent.horizontalCenter
        y: shown ? Theme.margin : -height - Theme.margin
        visible: y > -height
        Behavior on y { NumberAnimation { duration: Theme.calm; easing.type: Easing.OutBack } }

        Row {
            id: line
            x: Theme.margin
            height: parent.height - note.depth
            spacing: Theme.gap
            Spinner {
                size: 64
                anchors.verticalCenter: parent.verticalCenter
            }
            GameText {
                text: Texts.of("reconnecting")
                height: parent.height
                wrapMode: Text.NoWrap
            }
        }
    }
}
