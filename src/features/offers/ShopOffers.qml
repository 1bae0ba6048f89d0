import QtQuick
import Brisundal.Kit
import Brisundal.Offers

/** The offers at the top of the shop. */
Carousel {
    id: offers

    width: 1024
    height: 640
    visible: count > 0
    model: Offers.inShop
    delegate: OfferCard {
        required property var modelData
        width: offers.width
        offer: modelData
    }
}
