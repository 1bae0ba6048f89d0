import QtQuick

/** Something is under way. */
Picture {
    id: spinner
    name: "spinner"
    size: 160

    RotationAnimator on rotation {
        from: 0
        to: 360
        duration: 900
        loops: Animation.Infinite
        running: spinner.visible // unseen it would still keep the screen being painted
    }
}
