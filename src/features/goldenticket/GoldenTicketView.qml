import QtQuick
import Brisundal.Data
import Brisundal.Kit

DialogFrame {
    id: view

    property date end: UserResourceManager.goldenTicket.expireDate

    objectName: "goldenTicketDialog"
    title: Texts.of("golden_ticket_title")
    ground: Theme.special
    closeButton: true

    Item {
        width: parent.width
        height: 440
        Rays { anchors.centerIn: parent; size: 560 }
        Picture { anchors.centerIn: parent; name: "ticket_golden"; size: 420 }
    }
    GameText {
        width: parent.width
        text: Texts.of("golden_ticket_about")
    }
    CountDownLabel {
        objectName: "timeLeft"
        anchors.horizontalCenter: parent.horizontalCenter
        targetTime: view.end
        textSize: Theme.huge
    }
}
