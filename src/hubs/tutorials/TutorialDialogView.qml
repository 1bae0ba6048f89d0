import QtQuick
import QtQuick.Shapes
import Brisundal.Kit
import Brisundal.Rewards
import Brisundal.Tutorials

/** Shows the `TutorialDialog`: the veil around what is lit, the hands, and the character with its bubble. */
Item {
    id: view

    required property var dialog
    readonly property var lights: dialog.lights
    readonly property real margin: 14 ///< around what is lit …
    readonly property real radius: 36 ///< … and that of its corners

    /** The bubble keeps clear of what is lit, where there is most room; or it stands where the step wants it. */
    readonly property real bubbleTop: {
        if (dialog.anchor || !lights.length) return height * [0.5, 0.27, 0.5, 0.73][dialog.anchor] - bubble.height / 2
        let best = 0, place = 0, top = 0
        for (const light of [...lights].sort((a, b) => a.y - b.y).concat(Qt.rect(0, height, 0, 0))) {
            const room = light.y - top, third = (room - bubble.height) / 3
            if (room > best) {
                best = room
                place = top > 0 ? top + Math.max(120, third) : light.y - bubble.height - Math.max(70, third)
            }
            top = Math.max(top, light.y + light.height)
        }
        return place
    }

    /** The outline of a lit place. */
    function hole(light: rect): string {
        const width = light.width + 2 * margin, height = light.height + 2 * margin
        const r = Math.min(radius, width / 2, height / 2), right = width - 2 * r, down = height - 2 * r
        const corner = (x, y) => `a${r},${r} 0 0 1 ${x * r},${y * r}`
        return `M${light.x - margin + r},${light.y - margin} h${right} ${corner(1, 1)} v${down} ${corner(-1, 1)}`
            + ` h${-right} ${corner(-1, -1)} v${-down} ${corner(1, -1)} Z `
    }

    Shape { // the veil, also over what is beside the screen
        anchors.fill: parent
        opacity: view.dialog.veil
        ShapePath {
            fillColor: Theme.shade
            strokeColor: "transparent"
            PathSvg { path: "M-4000,-4000 H8000 V8000 H-4000 Z " + view.lights.map(view.hole).join("") }
        }
    }
    Repeater {
        model: view.lights.length
        Rectangle { // a golden rim on the veil's edge draws the eye
            required property int index
            readonly property rect light: view.lights[index] ?? Qt.rect(0, 0, 0, 0)
            readonly property real reach: view.margin + border.width / 2
            x: light.x - reach
            y: light.y - reach
            width: light.width + 2 * reach
            height: light.height + 2 * reach
            radius: view.radius + border.width / 2
            color: "transparent"
            border { width: 7; color: Theme.highlight }
            SequentialAnimation on opacity {
                running: view.visible
                loops: Animation.Infinite
                NumberAnimation { from: 1; to: 0.35; duration: 500 }
                NumberAnimation { from: 0.35; to: 1; duration: 500 }
            }
        }
    }
    MouseArea {
        objectName: "tutorial veil"
        anchors.fill: parent
        enabled: view.dialog.shown
        containmentMask: TutorialDialog
        onWheel: (wheel) => wheel.accepted = true
        onPressed: if (TutorialDialog.canTapToNext) Sound.play("Click")
        onClicked: TutorialDialog.endDialog()
    }
    Loader {
        active: view.dialog.cheers
        anchors.fill: parent
        sourceComponent: Confetti { }
        onLoaded: item.burst()
    }
    TutorialBubble {
        id: bubble
        visible: text
        text: view.dialog.text
        icons: view.dialog.icons
        mood: view.dialog.mood
        button: view.dialog.button
        canTapToNext: view.dialog.canTapToNext
        width: parent.width - 2 * Theme.gap
        x: Theme.gap
        y: Math.max(Theme.gap, Math.min(parent.height - height - Theme.gap, view.bubbleTop))
        Behavior on y { enabled: view.parent.opacity > 0.5; NumberAnimation { duration: Theme.quick; easing.type: Easing.OutQuad } }
        onClicked: TutorialDialog.endDialog()
    }
    Repeater {
        model: view.dialog.hands.length
        Pointer {
            required property int index
            readonly property rect target: view.dialog.hands[index] ?? Qt.rect(0, 0, 0, 0)
            readonly property bool tall: target.height > target.width // then its words stand at the bottom
            readonly property bool low: target.y + target.height > view.height * 0.85 // as the dice: no hand fits below it
            readonly property real part: target.y > view.height * 0.8 ? 0.06 : target.height <= 300 ? 0.7 : tall && !low ? 0.93 : 0.5
            place: Qt.point(target.x + target.width / 2, target.y + target.height * part)
            visible: view.visible
        }
    }
    TapGuard { // the second half of a double tap on the bubble hits nothing behind it
        held: !view.dialog.shown && view.dialog.button !== ""
        awaited: true
    }
}
