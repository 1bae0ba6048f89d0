import QtQuick
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Menu

/** What lies over the map of road and world: the ways out, tickets and gems, and the button of the next level. */
Item {
    id: frame

    required property var map ///< a LevelMap
    property string name ///< "PrizeRoad"
    property string ticket ///< the name of their holder: "prizeRoadTicket"
    property string ticketPicture
    property string endText ///< a key
    property bool timesTickets: true ///< the wait for a free level also shows while there are tickets
    property bool beckons: false

    readonly property real headerHeight: 190
    readonly property alias playButton: play
    readonly property bool priced: !map.ended && !map.hasGame

    anchors.fill: parent

    ArrowButton {
        objectName: "close"
        y: Theme.gap
        anchors { left: parent.left; leftMargin: Theme.gap }
        onClicked: frame.map.onClickBack()
    }
    Row {
        y: Theme.gap
        anchors.horizontalCenter: parent.horizontalCenter
        spacing: 30
        HeaderCounter {
            objectName: "tickets"
            picture: frame.ticketPicture
            resource: frame.ticket
            held: UserResourceManager[frame.ticket].amount
            onClicked: frame.map.openShopPopup(frame.name + "Ticket")
        }
        HeaderCounter {
            objectName: "gems"
            picture: "gem"
            resource: "gem"
            held: UserResourceManager.gem.amount
            onClicked: frame.map.openShopPopup("gem")
        }
    }
    IconButton {
        objectName: "info"
        y: Theme.gap
        anchors { right: parent.right; rightMargin: Theme.gap }
        picture: "info"
        onClicked: frame.map.onClickInfo()
    }
    PriceButton {
        id: play
        objectName: "playLevel"
        anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 100 }
        width: 560
        height: 170
        textSize: 64
        enabled: !frame.map.ended && !frame.map.locked
        text: Texts.of(frame.map.ended ? frame.endText : frame.map.hasGame ? "continue" : "play")
            + (frame.priced && free ? " – " + Texts.of("free") : "")
        currency: frame.priced ? frame.map.currency : "free"
        price: frame.map.price
        onClicked: frame.map.onClickPlayButton()
        Glow { visible: frame.beckons && play.enabled }
    }
    CountDownLabel {
        objectName: "freeTimer"
        visible: frame.priced && !play.free && (frame.timesTickets || play.currency === "gem")
        anchors { horizontalCenter: parent.horizontalCenter; top: play.bottom; topMargin: 22 }
        targetTime: frame.map.freeAt
        label: "level_free_in"
        textSize: 32
    }
}
