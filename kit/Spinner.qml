import QtQuick

/** Something is under way. */
Picture {
    id: spinner
    name: "spinner"
    size: 160

    NumberAnimation on rotation {
        from: 0
        to: 360
        duration: 900
        loops: Animation.Infinite
        running: spinner.visible // an unseen one would have every frame painted anew
    }
}
