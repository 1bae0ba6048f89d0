import QtQuick

/** Lies under what a dialog opens over itself: it takes the touches, and the back key, which would close the whole dialog. */
MouseArea {
    id: area

    required property var dialog
    readonly property bool held: visible && dialog.top // another dialog's focus doesn't come back by itself

    signal back

    anchors.fill: parent
    onHeldChanged: if (held) forceActiveFocus()
    Keys.onReleased: (event) => {
        event.accepted = held && (event.key === Qt.Key_Escape || event.key === Qt.Key_Back)
        if (event.accepted) back()
    }
}
