import QtQuick
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Tutorials

/** Shows the `TutorialDialog`: the veil around what is lit, the hands, and the character with its bubble. */
Item {
    id: overlay

    property var dialog: TutorialDialog
    readonly property rect light: dialog.light
    readonly property bool isLit: light.width > 0
    readonly property real above: light.y ///< room over what is lit …
    readonly property real below: height - light.y - light.height ///< … and under it

    /** Where the bubble's middle is best: clear of what is lit, and where the step wants it if there is a choice. */
    function middle(size: real): real {
        const places = [height * 0.27, height * 0.5, height * 0.73]
        if (dialog.anchor) return places[dialog.anchor - 1]
        if (!isLit) return places[1]
        return below > above ? Math.max(height - below / 2, height - below + size / 2 + 90) : Math.min(above / 2, above - size / 2 - 60)
    }

    visible: opacity > 0
    opacity: dialog.shown ? 1 : 0
    Behavior on opacity { NumberAnimation { duration: Theme.quick } }
    Component.onCompleted: TutorialDialog.stage = parent
    Component.onDestruction: if (TutorialDialog.stage === parent) TutorialDialog.stage = null

    Item {
        anchors.fill: parent
        clip: true
        Rectangle { // its border, as wide as the screen, is the veil, and its inside what is lit
            id: veil
            readonly property real reach: 3000
            readonly property real rim: 14
            x: overlay.isLit ? overlay.light.x - rim - reach : -reach
            y: overlay.isLit ? overlay.light.y - rim - reach : -reach
            width: (overlay.isLit ? overlay.light.width + 2 * rim : -2) + 2 * reach
            height: (overlay.isLit ? overlay.light.height + 2 * rim : -2) + 2 * reach
            radius: reach + (overlay.isLit ? 36 : 0)
            color: "transparent"
            border { width: reach; color: Theme.shade }
            opacity: overlay.dialog.veil
        }
    }
    Rectangle { // a golden rim draws the eye
        visible: overlay.isLit
        x: overlay.light.x - veil.rim
        y: overlay.light.y - veil.rim
        width: overlay.light.width + 2 * veil.rim
        height: overlay.light.height + 2 * veil.rim
        radius: 36
        color: "transparent"
        border { width: 7; color: Theme.highlight }
        SequentialAnimation on opacity {
            running: overlay.visible && overlay.isLit
            loops: Animation.Infinite
            NumberAnimation { from: 1; to: 0.35; duration: 500 }
            NumberAnimation { from: 0.35; to: 1; duration: 500 }
        }
    }
    MouseArea {
        objectName: "tutorial veil"
        anchors.fill: parent
        enabled: overlay.dialog.shown
        containmentMask: TutorialDialog
        onWheel: (wheel) => wheel.accepted = true
        onPressed: if (TutorialDialog.canTapToNext) Sound.play("Click")
        onClicked: TutorialDialog.endDialog()
    }
    TutorialBubble {
        id: bubble
        visible: text
        text: overlay.dialog.text
        icons: overlay.dialog.icons
        mood: overlay.dialog.mood
        button: overlay.dialog.button
        canTapToNext: overlay.dialog.canTapToNext
        width: parent.width - 2 * Theme.gap
        x: Theme.gap
        y: Math.max(Theme.gap, Math.min(parent.height - height - Theme.gap, overlay.middle(height) - height / 2))
        onClicked: TutorialDialog.endDialog()
    }
    Repeater {
        model: overlay.dialog.hands
        Pointer {
            required property rect modelData
            place: Qt.point(modelData.x + modelData.width / 2, modelData.y + modelData.height * (modelData.y > overlay.height * 0.8 ? 0.3 : 0.7))
            visible: overlay.visible
        }
    }
}
