import QtQuick
import Brisundal.Kit
import Brisundal.Menu

/** The body of a banner: a plate that sinks under the finger, with room around it for its outline and the carousel's dots. */
Tappable {
    id: card

    default property alias face: face.data
    property alias ground: plate.ground
    property int recordId: -1 ///< of a feature's banner, in the server's list
    property bool locked ///< a tap only tells why, which isn't reported

    implicitWidth: 712
    implicitHeight: 624
    onClicked: {
        Sound.play("Click") // not when it is pressed: that may be a swipe
        if (!locked) MenuBannersController.reportClick(recordId)
    }

    background: Item {
        Plate {
            id: plate
            anchors { fill: parent; margins: 8; bottomMargin: 34 }
            radius: 56
            sunk: card.down ? 1 : 0
            Item {
                id: face
                y: plate.surfaceY
                width: plate.width
                height: plate.height - plate.depth

                Image { anchors.fill: parent; source: MenuBannersController.wallpaper(card.recordId); asynchronous: true }
            }
        }
    }
}
