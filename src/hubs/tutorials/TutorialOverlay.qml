import QtQuick
import Brisundal.Kit
import Brisundal.Rewards
import Brisundal.Tutorials

/** Shows the `TutorialDialog`: the veil around what is lit, the hands, and the character with its bubble. */
Item {
    id: overlay

    property var dialog: TutorialDialog
    readonly property rect light: dialog.light
    readonly property bool isLit: light.width > 0
    readonly property real above: light.y ///< room over what is lit …
    readonly property real below: height - light.y - light.height ///< … and under it

    /** The bubble keeps clear of what is lit, on the side with more room; or it stands where the step wants it. */
    readonly property real bubbleTop: {
        if (dialog.anchor || !isLit) return height * [0.5, 0.27, 0.5, 0.73][dialog.anchor] - bubble.height / 2
        if (below > above) return height - below + Math.max(120, (below - bubble.height) / 3)
        return above - bubble.height - Math.max(70, (above - bubble.height) / 3)
    }

    visible: opacity > 0
    opacity: dialog.shown ? 1 : 0
    Behavior on opacity { NumberAnimation { duration: Theme.quick } }
    Component.onCompleted: TutorialDialog.overlay = overlay
    Component.onDestruction: if (TutorialDialog.overlay === overlay) TutorialDialog.overlay = null

    Item {
        anchors.fill: parent
        clip: true
        Rectangle { // its border, as wide as the screen, is the veil, and its inside what is lit
            id: veil
            readonly property real reach: 3000
            readonly property real margin: 14
            x: overlay.isLit ? overlay.light.x - margin - reach : -reach
            y: overlay.isLit ? overlay.light.y - margin - reach : -reach
            width: (overlay.isLit ? overlay.light.width + 2 * margin : -2) + 2 * reach
            height: (overlay.isLit ? overlay.light.height + 2 * margin : -2) + 2 * reach
            radius: reach + (overlay.isLit ? 36 : 0)
            color: "transparent"
            border { width: reach; color: Theme.shade }
            opacity: overlay.dialog.veil
        }
    }
    Rectangle { // a golden rim draws the eye
        visible: overlay.isLit
        x: overlay.light.x - veil.margin
        y: overlay.light.y - veil.margin
        width: overlay.light.width + 2 * veil.margin
        height: overlay.light.height + 2 * veil.margin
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
    Loader {
        active: overlay.dialog.cheers
        anchors.fill: parent
        sourceComponent: Confetti { }
        onLoaded: item.burst()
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
        y: Math.max(Theme.gap, Math.min(parent.height - height - Theme.gap, overlay.bubbleTop))
        Behavior on y { enabled: overlay.opacity > 0.5; NumberAnimation { duration: Theme.quick; easing.type: Easing.OutQuad } }
        onClicked: TutorialDialog.endDialog()
    }
    Repeater {
        model: overlay.dialog.hands.length
        Pointer {
            required property int index
            readonly property rect target: overlay.dialog.hands[index] ?? Qt.rect(0, 0, 0, 0)
            readonly property real part: target.y > overlay.height * 0.8 ? 0.06 : target.height > 300 ? 0.5 : 0.7
            place: Qt.point(target.x + target.width / 2, target.y + target.height * part)
            visible: overlay.visible
        }
    }
}
