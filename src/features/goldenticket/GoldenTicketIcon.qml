import QtQuick
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Menu

/** The golden ticket and how long it is valid, for as long as the player has one. */
RailIcon {
    objectName: "goldenTicket"
    visible: timeIsLeft
    picture: "ticket_golden"
    ground: Theme.special
    endTime: UserResourceManager.goldenTicket.expireDate
    onClicked: Routes.open("GoldenTicket")
}
