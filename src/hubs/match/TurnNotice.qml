import QtQuick
import Brisundal.Kit

/** Whose turn it is, while there is nothing to press. */
Row {
    property alias text: title.text

    spacing: 24

    Picture {
        name: "waiting"
        size: 110
        anchors.verticalCenter: parent.verticalCenter
    }
    GameText {
        id: title
        font.pixelSize: Theme.huge
        wrapMode: Text.NoWrap
        anchors.verticalCenter: parent.verticalCenter
    }
}
