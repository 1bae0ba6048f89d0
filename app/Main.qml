import QtQuick
import QtQuick.Window
import Brisundal.Kit
import Brisundal.Start

/** The window, as wide as the canvas: 1080 units. */
Window {
    width: 1080
    height: 2160
    visible: true
    title: "Brisundal"
    color: Theme.night

    Stage {
        anchors.fill: parent
        Loading { anchors.fill: parent }
    }
}
