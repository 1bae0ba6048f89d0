import QtQuick
import Brisundal.Data
import Brisundal.Kit

/**
 * Starts a game in a tournament and shows what that costs: tickets, nothing this time, or nothing while a golden ticket lasts.
 *
 *     EntranceButton { entrance: screen.entrance; onClicked: screen.play() }
 */
PriceButton {
    id: button

    property var entrance: ({ tickets: -1, free: false, takesGoldenTicket: false }) ///< an Entrance
    property date goldenUntil: UserResourceManager.goldenTicket.expireDate

    readonly property bool golden: entrance.takesGoldenTicket && goldenTime.running
    readonly property bool priced: entrance.tickets >= 0 && !golden

    text: Texts.of("play") + (priced && entrance.free ? " – " + Texts.of("free") : "")
    currency: "ticket"
    price: priced && !entrance.free ? entrance.tickets : 0
    oldPrice: priced && entrance.free ? entrance.tickets : 0
    affordable: UserResourceManager.ticket.amount >= price
    ground: golden ? Theme.reward : free ? Theme.go : Theme.special
    picture: golden || free ? "" : currency
    weighty: true // a free game is only free once

    TimeCountDown { id: goldenTime; targetTime: button.goldenUntil }
    CountDownLabel {
        visible: button.golden
        anchors.horizontalCenter: parent.horizontalCenter
        y: -height / 2
        color: Theme.outline
        targetTime: button.goldenUntil
        picture: "ticket_golden" // the tournament's own countdown may stand right above
    }
}
