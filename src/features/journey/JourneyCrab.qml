import QtQuick
import Brisundal.Kit

/** It looks around, and then either digs itself in for a while or jumps and walks on to another of its spots. */
Item {
    id: crab

    property var targets: [330, 520, 700]
    property bool inSight
    property var usedNumbers: []

    /** Each spot once, before any comes again. */
    function changePosition() {
        if (usedNumbers.length === targets.length) usedNumbers = []
        const left = targets.filter(spot => !usedNumbers.includes(spot))
        usedNumbers.push(left[Math.floor(left.length * Math.random())])
        x = usedNumbers[usedNumbers.length - 1]
    }

    x: targets[1]
    width: 170
    height: 190
    clip: true // the sand
    Behavior on x { NumberAnimation { duration: 2000 } }

    Picture { id: body; name: "journey_crab"; size: 160; x: 5; y: 50 }
    IdleMotion { pause: 3; running: crab.inSight && body.y === 50 && !jump.running; onPlay: Math.random() < 0.3 ? dig.restart() : jump.restart() }
    IdleMotion { pause: 10; running: body.y > 50 && !dig.running; onPlay: emerge.restart() }

    NumberAnimation { id: dig; target: body; property: "y"; to: 116; duration: 500; easing.type: Easing.InBack }
    NumberAnimation { id: emerge; target: body; property: "y"; to: 50; duration: 500; easing.type: Easing.OutBack }
    SequentialAnimation {
        id: jump
        NumberAnimation { target: body; property: "y"; to: -10; duration: 200; easing.type: Easing.OutQuad }
        NumberAnimation { target: body; property: "y"; to: 50; duration: 200; easing.type: Easing.InQuad }
        ScriptAction { script: crab.changePosition() }
        SequentialAnimation {
            loops: 8
            NumberAnimation { target: body; property: "rotation"; to: 6; duration: 125 }
            NumberAnimation { target: body; property: "rotation"; to: -6; duration: 125 }
        }
        NumberAnimation { target: body; property: "rotation"; to: 0; duration: 60 }
    }
}
