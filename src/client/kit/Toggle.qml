import QtQuick
import Brisundal.Data
import Brisundal.Kit

/** Shows whether something is on. The row or button around it takes the tap. */
Plate {
    id: toggle

    property bool on

    implicitWidth: 210
    implicitHeight: 88
    radius: 44
    depth: 6
    ground: on ? Theme.go : Theme.disabled

    Rectangle {
        anchors { left: parent.left; leftMargin: toggle.on ? parent.width - width - 8 : 8 }
        y: 8
        width: 66
        height: 66
        radius: 33
        Behavior on anchors.leftMargin { NumberAnimation { duration: Theme.quick; easing.type: Easing.OutBack } }
    }
    GameText {
        anchors { fill: parent; leftMargin: toggle.on ? 16 : 78; rightMargin: toggle.on ? 78 : 16; bottomMargin: toggle.depth }
        text: Texts.of(toggle.on ? "on" : "off")
        color: toggle.ground.text
        font.pixelSize: Theme.small
        wrapMode: Text.NoWrap
    }
}
