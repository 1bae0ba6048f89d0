import QtQuick
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Offers

/** An offer in the shop. */
Item {
    id: card

    required property var offer

    height: 640

    Plate {
        anchors { fill: parent; margins: 8; bottomMargin: 34 }
        radius: 56
        ground: OfferGround { colors: card.offer.shop }

        OfferArt {
            id: art
            offer: card.offer
            width: 370
            anchors { left: parent.left; leftMargin: 64; top: parent.top; topMargin: 30 }
        }
        Column {
            anchors { left: art.right; right: parent.right; top: parent.top; margins: Theme.gap }
            spacing: 8
            GameText { width: parent.width; height: 90; text: card.offer.title; font.pixelSize: 64; wrapMode: Text.NoWrap }
            GameText { width: parent.width; height: 90; text: card.offer.description; font.pixelSize: Theme.tiny }
            OfferRewards { offer: card.offer; width: parent.width; size: 100; namesChests: false }
        }
        CountDownLabel {
            anchors { left: parent.left; leftMargin: Theme.gap; verticalCenter: buy.verticalCenter }
            width: Math.min(implicitWidth, art.width + 44)
            targetTime: card.offer.endTime
            label: "to_end"
        }
        PriceButton {
            id: buy
            objectName: "buyOffer" + card.offer.id
            anchors { left: art.right; right: parent.right; bottom: parent.bottom; margins: Theme.gap; bottomMargin: 30 }
            height: Theme.touch
            text: Texts.of("offer_buy")
            currency: "money"
            price: card.offer.price
            oldPrice: card.offer.oldPrice
            onClicked: Offers.buy(card.offer.id)
        }
    }
}
