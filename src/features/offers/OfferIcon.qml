import QtQuick
import Brisundal.Kit
import Brisundal.Menu
import Brisundal.Offers
import Brisundal.Tournaments

/** On the home page: the starter pack, up to the board event's level; or the most important offer, unless it is that. */
RailIcon {
    property bool forStarterPack
    property var offer: forStarterPack ? (BoardEvent.reached ? undefined : Offers.starterPack)
        : Offers.best?.id !== Offers.starterPack?.id ? Offers.best : undefined

    objectName: forStarterPack ? "starterPack" : "bestOffer"
    visible: offer !== undefined
    source: offer?.picture ?? ""
    endTime: offer?.endTime ?? new Date(0)
    ground: OfferGround { colors: offer?.popup }
    onClicked: Offers.showOfferPopup(offer.id)
}
