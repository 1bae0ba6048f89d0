import QtQuick
import Brisundal.Engine
import Brisundal.Data
import Brisundal.Kit

/** What surrounds every scene: the background, the direction of reading, the dialogs above it and the back key. */
FocusScope {
    id: stage

    default property alias scene: place.data
    property bool curtain: true ///< scenes change here

    /** Nobody else wants the back key. */
    signal back

    focus: true
    LayoutMirroring.enabled: Texts.rightToLeft
    LayoutMirroring.childrenInherit: true
    Keys.onEscapePressed: InputBlocker.blocked || Dialogs.back() || stage.back()
    Keys.onBackPressed: InputBlocker.blocked || Dialogs.back() || stage.back()

    Image {
        anchors.fill: parent
        source: "qrc:/assets/pictures/background.jpg"
        sourceSize.width: 1080 * Screen.devicePixelRatio
        asynchronous: true
        fillMode: Image.PreserveAspectCrop
    }
    Item {
        id: place
        anchors.fill: parent
    }
    DialogLayer { anchors.fill: parent }
    MouseArea { // takes every touch; disabling the scene instead would turn all its buttons grey
        anchors.fill: parent
        enabled: InputBlocker.blocked
    }
    Curtain {
        anchors.fill: parent
        closed: stage.curtain && Loading.faded
    }
    Loader { // the first frame doesn't wait for its texts
        id: indicators
        anchors.fill: parent
        active: false
        source: "Indicators.qml"

        Connections {
            target: stage.Window.window
            enabled: !indicators.active
            function onFrameSwapped() { indicators.active = true }
        }
    }
}
