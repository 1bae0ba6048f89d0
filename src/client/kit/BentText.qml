import QtQuick
import Brisundal.Kit

/**
 * One line of text along a curve, or on a wave:
 *
 *     BentText { width: 400; height: 80; text: "Ta-da"; curve: (x) => Math.sin(x * Math.PI); curveScale: 30 }
 *
 * It is bent in thin slices and not letter by letter, so that letters which join stay joined.
 */
Item {
    id: label

    property string text
    property color color: Theme.text
    property int textSize: Theme.large
    property var curve: (x) => 1 - Math.cos(4 * Math.PI * x) ///< how high the line is, from its left (0) to its right (1)
    property real curveScale: 1
    property bool waving: false ///< it ripples, and sinks and rises; the screen is painted for as long
    property real yChangeSpeed: 10

    readonly property int slices: 16
    property real time: 0
    readonly property real sunk: waving ? 10 - Math.abs(time * yChangeSpeed % 20 - 10) : 0

    function swayAt(edge: int): real { return waving ? 2 * Math.sin(time * 10.3 + edge) : 0 }
    function yAt(edge: int): real {
        return sunk - curve(edge / slices) * curveScale + (waving ? 2 * Math.cos(time * 8.8 + edge) : 0)
    }

    LayoutMirroring.enabled: false
    LayoutMirroring.childrenInherit: true
    NumberAnimation on time { running: label.waving && label.visible; from: 0; to: 600; duration: 600000; loops: Animation.Infinite }

    GameText {
        id: straight
        anchors.fill: parent
        text: label.text
        color: label.color
        font.pixelSize: label.textSize
        wrapMode: Text.NoWrap
    }
    Repeater {
        model: label.slices
        ShaderEffectSource {
            id: slice
            required property int index
            readonly property real slope: (label.yAt(index + 1) - y) / width
            readonly property real sway: label.swayAt(index)
            readonly property real stretch: 1 + (label.swayAt(index + 1) - sway) / width
            x: index * width
            y: label.yAt(index)
            width: label.width / label.slices
            height: label.height
            sourceItem: straight
            sourceRect: Qt.rect(x, 0, width, height)
            hideSource: true
            smooth: true
            transform: Matrix4x4 { matrix: Qt.matrix4x4(slice.stretch, 0, 0, slice.sway, slice.slope, 1, 0, 0, 0, 0, 1, 0, 0, 0, 0, 1) }
        }
    }
}
