import QtQuick
import Brisundal.Rewards

/** A die that follows the finger, and spins on when it is let go. */
MouseArea {
    id: rotator

    property alias cover: die.cover
    readonly property bool dragging: pressed

    readonly property real degreesPerUnit: 0.4
    property point last
    property vector2d speed ///< of the finger, in units for each of its moves, smoothed
    property real coasted ///< moves' worth since it was let go
    property real applied

    function turn(by: vector2d) { die.item?.turnBy(by.x * degreesPerUnit, by.y * degreesPerUnit) }

    objectName: "die"
    width: 620
    height: 620
    preventStealing: true
    onPressed: (finger) => {
        coast.stop()
        last = Qt.point(finger.x, finger.y)
        speed = Qt.vector2d(0, 0)
    }
    onPositionChanged: (finger) => {
        const move = Qt.vector2d(finger.x - last.x, finger.y - last.y)
        last = Qt.point(finger.x, finger.y)
        speed = speed.times(0.7).plus(move.times(0.3))
        turn(move)
    }
    onReleased: {
        applied = coasted = 0
        coast.start()
    }
    onCoastedChanged: {
        if (coast.running) turn(speed.times(coasted - applied))
        applied = coasted
    }

    NumberAnimation { id: coast; target: rotator; property: "coasted"; to: 40; duration: 4000; easing.type: Easing.OutExpo }
    DiceCover3D { id: die; size: rotator.width }
}
