import QtQuick
import Brisundal.Menu
import Brisundal.Offers

/** On the home page: the starter pack, or the best other offer. */
RailIcon {
    property bool forStarterPack
    property var offer: forStarterPack ? Offers.starterPack : Offers.best

    objectName: forStarterPack ? "starterPack" : "bestOffer"
    visible: offer !== undefined
    source: offer?.picture ?? ""
    endTime: offer?.endTime ?? new Date(0)
    ground: OfferGround { colors: offer?.popup }
    onClicked: Offers.showOfferPopup(offer.id)
}
