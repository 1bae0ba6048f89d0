import QtQuick
import Brisundal.Data
import Brisundal.Kit

/** A part of a dialog or page waits for its content: `WaitingIndicator { visible: list.waiting }` fills its parent. */
MouseArea { // what lies below can't be touched
    id: indicator

    property string textKey: "wait"

    anchors.fill: parent

    Plate {
        anchors.centerIn: parent
        width: Math.min(parent.width - Theme.gap, Math.max(280, label.implicitWidth + 2 * Theme.margin))
        height: 250
        ground: Theme.bar
        depth: 0

        Spinner {
            y: 32
            size: 110
            anchors.horizontalCenter: parent.horizontalCenter
        }
        GameText {
            id: label
            anchors { fill: parent; margins: Theme.gap; topMargin: 150 }
            text: Texts.of(indicator.textKey)
            color: Theme.textSoft
            font.pixelSize: Theme.small
            wrapMode: Text.NoWrap
        }
    }
}
