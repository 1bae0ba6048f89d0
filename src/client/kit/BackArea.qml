import QtQuick
import Brisundal.Engine
import Brisundal.Kit

/** Lies under what opens over a screen: it takes the touches, and the back key, which would leave the whole screen. */
MouseArea {
    property var dialog ///< in which it lies; none on a page of the menu
    readonly property bool held: visible && enabled && (dialog ? dialog.top : !Dialogs.showing)

    signal back

    anchors.fill: parent
    onHeldChanged: if (held) forceActiveFocus() // another dialog has taken the focus, and doesn't give it back
    Keys.onReleased: (event) => {
        event.accepted = held && !InputBlocker.blocked && (event.key === Qt.Key_Escape || event.key === Qt.Key_Back)
        if (event.accepted) back()
    }
}
