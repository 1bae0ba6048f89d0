import QtQuick
import QtQuick.Window
import Brisundal.Kit

/** The window. It opens as wide as the canvas, 1080 units; the stage fits the game into any other size. */
Window {
    width: 1080
    visible: true
    title: "Brisundal"
    color: Theme.night

    Stage {
        anchors.fill: parent
        background: scene.item?.background ?? ""
        onBack: scene.item?.back?.()

        Loader {
            id: scene
            anchors.fill: parent
            source: Loading.scene
        }
    }
}
