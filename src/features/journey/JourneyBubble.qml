import QtQuick
import Brisundal.Kit

/** Holds a reward or a feature over its rock. It floats until that is gained; then it bursts, and what it held sinks down. */
Item {
    id: bubble

    property bool gained
    property bool inSight
    default property alias content: held.data
    property real lift: 0
    property real burst: gained ? 1 : 0

    width: 220
    height: width
    transform: Translate { y: -(1 - bubble.burst) * (30 + 26 * bubble.lift) }
    Behavior on burst { NumberAnimation { duration: 500; easing.type: Easing.OutCubic } }

    IdleMotion { pause: 3.5 + Math.random(); running: bubble.inSight && !bubble.gained; onPlay: bob.restart() }
    SequentialAnimation {
        id: bob
        NumberAnimation { target: bubble; property: "lift"; to: 1; duration: 1500; easing.type: Easing.InOutSine }
        NumberAnimation { target: bubble; property: "lift"; to: 0; duration: 1500; easing.type: Easing.InOutSine }
    }
    Picture { name: "journey_bubble"; size: bubble.width; scale: 1 + 0.3 * bubble.burst; opacity: Math.max(0, 1 - 2 * bubble.burst) }
    Item { id: held; anchors.fill: parent }
    Repeater { // its drops
        model: bubble.burst > 0 && bubble.burst < 1 ? 9 : 0
        Picture {
            required property int index
            name: "journey_bubble"
            size: 28 + 12 * (index % 3)
            x: (bubble.width - size) / 2 + (90 + 100 * bubble.burst) * Math.cos(0.7 * index)
            y: (bubble.height - size) / 2 + (90 + 100 * bubble.burst) * Math.sin(0.7 * index)
            opacity: 1 - bubble.burst * bubble.burst
        }
    }
    Picture { name: "check"; size: 68; scale: bubble.burst; y: 14; anchors { right: parent.right; rightMargin: 10 } }
}
