import QtQuick
import Brisundal.Data
import Brisundal.Kit

/** The golden ticket and how long it is valid, for as long as the player has one. */
Plate {
    id: icon

    property alias endDate: countDown.targetTime

    visible: countDown.text
    width: 300
    height: 110
    radius: 40

    TimeCountDown {
        id: countDown
        targetTime: UserResourceManager.goldenTicket.expireDate
    }
    Picture {
        id: ticket
        name: "ticket_golden"
        size: 92
        anchors { left: parent.left; leftMargin: 14; verticalCenter: parent.verticalCenter; verticalCenterOffset: -6 }
    }
    GameText {
        anchors { left: ticket.right; right: parent.right; top: parent.top; bottom: parent.bottom; margins: 12; bottomMargin: 22 }
        text: countDown.text
        color: Theme.highlight
        wrapMode: Text.NoWrap
    }
}
