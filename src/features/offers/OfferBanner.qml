import QtQuick
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Menu
import Brisundal.Offers

/** An offer in the carousel of the home page. */
BannerCard {
    id: banner
    objectName: "offerBanner"

    property int offerId
    property var offer: Offers.cardOf(offerId)

    ground: OfferGround { colors: banner.offer.banner }
    onClicked: Offers.showOfferPopup(offer.id)

    OfferArt { id: art; offer: banner.offer; width: 290; sealSize: 140; anchors { left: parent.left; leftMargin: 60; top: title.bottom } }
    GameText { id: title; x: 24; y: 14; width: parent.width - 48; height: 90; text: banner.offer.title; font.pixelSize: 64; wrapMode: Text.NoWrap }
    Column {
        anchors { left: art.right; right: parent.right; rightMargin: 20; top: title.bottom }
        GameText { width: parent.width; height: 120; text: banner.offer.description; font.pixelSize: 28 }
        StruckText {
            width: parent.width
            height: 42
            text: banner.offer.oldPrice > banner.offer.price ? Texts.money(banner.offer.oldPrice) : ""
            font.pixelSize: Theme.tiny
        }
        GameText { width: parent.width; height: 60; text: Texts.money(banner.offer.price); color: Theme.highlight; wrapMode: Text.NoWrap }
        CountDownLabel { targetTime: banner.offer.endTime; textSize: Theme.tiny; anchors.horizontalCenter: parent.horizontalCenter }
    }
    OfferRewards {
        offer: banner.offer
        size: 90
        namesChests: false
        anchors { left: parent.left; right: parent.right; bottom: parent.bottom; margins: 18 }
    }
}
