import QtQuick
import Brisundal.Kit

/** Every open dialog over the scene, from the lowest to the topmost, which alone takes input. */
Item {
    id: dialogs

    property real contentScale: 1 ///< of the dialogs' height
    property size window: Qt.size(width, height) ///< their shade covers all of it, also what is beside the screen

    Repeater {
        model: Dialogs.shown

        Item {
            id: place
            objectName: "layer"
            required property BaseDialog dialog

            anchors.fill: parent

            Rectangle {
                anchors.centerIn: parent
                width: dialogs.window.width
                height: dialogs.window.height
                color: Theme.shade
                // A view may hide, to show the scene, or dim it less
                opacity: place.dialog.open && view.item?.visible ? view.item.dimming ?? 0.82 : 0
                Behavior on opacity { NumberAnimation { duration: Theme.quick; easing.type: Easing.OutCubic } }
            }
            MouseArea { // nothing below a dialog can be touched, whether it is coming or leaving
                anchors.fill: parent
                preventStealing: true
                onWheel: (wheel) => wheel.accepted = true
                Component.onCompleted: forceActiveFocus() // nor does a key press the button that has opened it
            }
            Loader {
                id: view
                anchors.fill: parent
                clip: dialogs.window.width > dialogs.width + 1 || dialogs.window.height > dialogs.height + 1
                transform: Scale { yScale: dialogs.contentScale }
                Component.onCompleted: setSource(place.dialog.view, { dialog: place.dialog })
            }
            TapGuard { held: !place.dialog.top || !place.dialog.open }
        }
    }
}
