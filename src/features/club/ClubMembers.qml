import QtQuick
import Brisundal.Kit

/** Who is in the club. A tap opens their profile. */
ScrollGrid {
    id: grid

    columns: 4
    cellHeight: 280
    delegate: Tappable {
        id: cell
        required property var modelData
        objectName: "member" + modelData.id
        width: grid.cellWidth
        height: 270
        onClicked: { Sound.play("Click"); Routes.open("Profile/" + modelData.id) }
        UserProfileItem { y: 16; anchors.horizontalCenter: parent.horizontalCenter; card: cell.modelData.card; size: 164 }
    }
}
