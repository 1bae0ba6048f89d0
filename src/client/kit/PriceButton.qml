import QtQuick
import Brisundal.Data
import Brisundal.Kit

/**
 * A button that costs something. Its `text`, if any, stands before the price.
 *
 *     PriceButton { price: 50; oldPrice: 80 }
 *     PriceButton { currency: "ticket_road"; price: 1; affordable: tickets > 0; text: Texts.of("play") }
 *
 * It pauses when its price changes, so that nobody pays what they haven't seen.
 */
GameButton {
    id: button

    property string currency: "gem" ///< "money", "free", "ad", or the picture of what is paid with
    property real price
    property int tickets ///< that are due as well
    property real oldPrice ///< struck out, where it is higher
    /** If not it can still be pressed: that leads to the shop. Of gems the button knows it itself. */
    property bool affordable: currency !== "gem" || UserResourceManager.gem.amount >= price

    readonly property bool free: currency === "free" || currency === "ad" || (price <= 0 && tickets <= 0)

    function written(amount: real): string {
        return currency === "money" ? Texts.money(amount) : Texts.number(amount)
    }

    implicitWidth: Math.max(300, leftPadding + rightPadding + contentItem.implicitWidth)
    horizontalPadding: Theme.gap
    ground: currency === "ad" ? Theme.neutral : free || currency === "money" ? Theme.go : Theme.special
    picture: currency === "ad" ? "video" : price <= 0 || free || currency === "money" ? "" : currency
    weighty: !free
    onPriceChanged: pause()
    onCurrencyChanged: pause()
    onTicketsChanged: pause()

    component Words: GameText {
        property bool lacking: false ///< the player doesn't have as much
        height: parent.height
        color: !button.enabled || button.asleep ? Theme.disabled.text : lacking ? Theme.bad : button.ground.text
        font.pixelSize: button.textSize
        fontSizeMode: Text.FixedSize
        wrapMode: Text.NoWrap
    }
    contentItem: Item {
        implicitWidth: line.width

        Row {
            id: line
            anchors.centerIn: parent
            height: parent.height
            spacing: 14
            scale: Math.min(1, parent.width / width)

            Words { visible: text; text: button.text }
            Picture {
                visible: name
                name: button.picture
                size: button.pictureSize
                anchors.verticalCenter: parent.verticalCenter
            }
            Words {
                visible: button.free ? !button.text : button.price > 0
                text: button.free ? Texts.of("free") : button.written(button.price)
                lacking: !button.affordable && !button.free
            }
            Picture {
                visible: button.tickets > 0
                name: "ticket"
                size: button.pictureSize
                anchors.verticalCenter: parent.verticalCenter
            }
            Words {
                visible: button.tickets > 0
                text: Texts.number(button.tickets)
                lacking: UserResourceManager.ticket.amount < button.tickets
            }
        }
    }
    Rectangle {
        visible: button.oldPrice > button.price
        anchors { right: parent.right; rightMargin: 16 }
        y: -34
        width: old.width + 36
        height: 56
        radius: 16
        color: Theme.paper.low
        border { width: 4; color: Theme.outline }

        Row {
            id: old
            anchors.centerIn: parent
            spacing: 10
            Picture {
                visible: name
                name: button.oldPrice > 0 && button.currency !== "money" ? button.currency : ""
                size: 44
                anchors.verticalCenter: parent.verticalCenter
            }
            StruckText {
                text: button.written(button.oldPrice)
                color: Theme.paper.text
                font.pixelSize: Theme.small
                lineColor: Theme.stop.high
            }
        }
    }
}
