import QtQuick
import Brisundal.Kit

/** Lies under what opens over a screen: it takes the touches, and the back key, which would leave the whole screen. */
MouseArea {
    property var dialog ///< in which it lies; none in a scene
    readonly property bool held: visible && (dialog ? dialog.top : !Dialogs.showing)

    signal back

    anchors.fill: parent
    onHeldChanged: if (held) {
        Dialogs.giveBackKeyTo(this)
        forceActiveFocus() // no text field below keeps the keyboard
    }
}
