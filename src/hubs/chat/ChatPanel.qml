import QtQuick
import Brisundal.Kit

/**
 * A chat: its bubbles, and below them the row to write in, which stays above the keyboard. The list grows from below, so
 * it follows what is said while the player is at its end, and stays put while they read older lines.
 */
Item {
    id: panel

    required property var room ///< a ChatRoom
    property alias sendsMasters: input.sendsMasters
    property alias waiting: list.waiting
    readonly property alias count: list.count
    property alias emptyText: list.emptyText
    /** Android tells the keyboard's place in the screen's own pixels. */
    readonly property real keyboardTop: Qt.inputMethod.keyboardRectangle.y / (Qt.platform.os === "android" ? Screen.devicePixelRatio : 1)
    readonly property real covered: Qt.inputMethod.visible && keyboardTop > 0 ? Math.max(0, height - mapFromItem(null, 0, keyboardTop).y) : 0
    readonly property real underPicker: room.picking ? height + Theme.picker - mapFromItem(null, 0, Window.height).y : 0

    signal held(var line)

    ScrollList {
        id: list
        objectName: "messages"
        anchors { fill: parent; bottomMargin: Math.max(input.height + panel.covered, panel.underPicker) + 4 }
        verticalLayoutDirection: ListView.BottomToTop
        spacing: 4
        model: panel.room.lines
        emptyPicture: "chat_empty"
        currentIndex: -1
        delegate: ChatBubble {
            required property var modelData
            width: list.rowWidth
            line: modelData
            ListView.onAdd: pop()
            onCardClicked: panel.room.showProfile(line.senderId)
            onHeld: panel.held(line)
        }
        addDisplaced: Transition { NumberAnimation { property: "y"; duration: Theme.quick; easing.type: Easing.OutCubic } }

        MouseArea { // puts the keyboard away. Below the bubbles, but in the content: the list would take the tap
            parent: list.contentItem
            x: list.contentX
            y: list.contentY
            z: -1
            width: list.width
            height: list.height
            onClicked: input.rest()
        }
        Connections {
            target: list.model as QtObject // a sample's is plain
            function onSpoke() { if (!list.atYEnd) list.positionViewAtBeginning() }
        }
    }
    ChatInput { id: input; room: panel.room; y: parent.height - height - panel.covered; width: parent.width }
}
