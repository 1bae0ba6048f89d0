import QtQuick
import Brisundal.Data
import Brisundal.Kit

/** In the place of a page that hasn't come. */
Column {
    id: notice

    property bool canRetry: false

    signal retry

    anchors.centerIn: parent
    spacing: Theme.margin

    Picture {
        anchors.horizontalCenter: parent.horizontalCenter
        name: "offline"
        size: 360
    }
    GameText {
        width: 840
        text: Texts.of("page_not_loaded")
        fontSizeMode: Text.FixedSize
    }
    GameButton {
        objectName: "retry"
        anchors.horizontalCenter: parent.horizontalCenter
        visible: notice.canRetry
        text: Texts.of("retry")
        ground: Theme.go
        onClicked: notice.retry()
    }
}
