import QtQuick
import Brisundal.Kit
import Brisundal.Tutorials

/** The `TutorialDialog` over everything else. Its view is made when it first opens: most players know the game already. */
Loader {
    id: overlay

    property var dialog: TutorialDialog
    readonly property bool shown: dialog.shown

    visible: opacity > 0
    opacity: shown ? 1 : 0
    Behavior on opacity { NumberAnimation { duration: Theme.quick } }
    onShownChanged: if (shown && !item) setSource("TutorialDialogView.qml", { dialog })
    Component.onCompleted: TutorialDialog.overlay = overlay
    Component.onDestruction: if (TutorialDialog.overlay === overlay) TutorialDialog.overlay = null
}
