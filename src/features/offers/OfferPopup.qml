import QtQuick
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Offers

/** An offer in all its glory. */
DialogFrame {
    id: popup
    objectName: "offer"

    readonly property var offer: dialog.offer

    title: offer.title
    closeButton: true
    ground: OfferGround { colors: popup.offer.popup }

    OfferArt { offer: popup.offer; width: 560; anchors.horizontalCenter: parent.horizontalCenter }
    GameText { width: parent.width; height: 110; text: popup.offer.description }
    OfferRewards { offer: popup.offer; width: parent.width }
    CountDownLabel { targetTime: popup.offer.endTime; label: "to_end"; anchors.horizontalCenter: parent.horizontalCenter }
    PriceButton {
        objectName: "buy"
        anchors.horizontalCenter: parent.horizontalCenter
        width: 740
        height: 170
        text: Texts.of("offer_buy")
        currency: "money"
        price: popup.offer.price
        oldPrice: popup.offer.oldPrice
        onClicked: Offers.buy(popup.offer.id)
        Shine { pause: 3 }
    }
}
