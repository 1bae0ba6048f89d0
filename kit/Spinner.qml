import QtQuick

/** Something is under way. */
Picture {
    name: "spinner"
    size: 160

    RotationAnimator on rotation {
        from: 0
        to: 360
        duration: 900
        loops: Animation.Infinite
        running: true
    }
}
