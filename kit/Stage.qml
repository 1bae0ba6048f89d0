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
    enabled: !InputBlocker.blocked
    LayoutMirroring.enabled: Texts.rightToLeft
    LayoutMirroring.childrenInherit: true
    Keys.onEscapePressed: Dialogs.back() || stage.back()
    Keys.onBackPressed: Dialogs.back() || stage.back()

    Image {
        anchors.fill: parent
        source: "qrc:/assets/pictures/background.jpg"
        fillMode: Image.PreserveAspectCrop
    }
    Item {
        id: place
        anchors.fill: parent
    }
    DialogLayer { anchors.fill: parent }
    Curtain {
        anchors.fill: parent
        closed: stage.curtain && Loading.faded
    }
    Indicators { anchors.fill: parent }
}
