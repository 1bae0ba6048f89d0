import QtQuick
import Brisundal.Blog
import Brisundal.Kit
import Brisundal.Menu

/** An advertisement in the place of the blog. */
RailIcon {
    id: button
    objectName: "menuAd"

    visible: ad.hasData
    source: ad.icon
    bare: ad.removeBackground
    onClicked: ad.onClick()

    MenuAdButtonController { id: ad }
    Spinner { z: 1; visible: button.source == ""; size: 80; anchors { centerIn: parent; verticalCenterOffset: -8 } }
}
