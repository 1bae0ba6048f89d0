import QtQuick
import Brisundal.Kit

/** What ScrollList and ScrollGrid show besides their rows: that they wait, that there is nothing, and how far they go. */
Item {
    id: signs

    required property var view

    parent: view // not its content, which scrolls
    anchors.fill: parent

    Column {
        visible: signs.view.count === 0 && !signs.view.waiting
        anchors.centerIn: parent
        width: parent.width - 2 * Theme.margin
        spacing: Theme.gap
        Picture {
            visible: name
            name: signs.view.emptyPicture
            size: Math.min(360, signs.height * 0.5)
            anchors.horizontalCenter: parent.horizontalCenter
        }
        GameText {
            width: parent.width
            text: signs.view.emptyText
            color: Theme.textSoft
            fontSizeMode: Text.FixedSize
        }
    }
    WaitingIndicator { visible: signs.view.waiting }
    Rectangle {
        visible: signs.view.count > 0 && signs.view.visibleArea.heightRatio < 0.99
        anchors.right: parent.right
        y: signs.view.visibleArea.yPosition * (parent.height - height) / Math.max(0.01, 1 - signs.view.visibleArea.heightRatio)
        width: 8
        height: Math.max(60, signs.view.visibleArea.heightRatio * parent.height)
        radius: 4
        color: Theme.textSoft
        opacity: signs.view.moving ? 0.9 : 0.35
        Behavior on opacity { NumberAnimation { duration: Theme.quick } }
    }
}
