import QtQuick
import QtQuick.Window
import Brisundal.Kit

/** The window. The stage fits the game into any size. */
Window {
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
