import QtQuick
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Menu
import Brisundal.Goldennights

/** Golden nights as a card of the home page's carousel, which doesn't show it: the way in is their row on the Events tab. */
BannerCard {
    id: banner
    objectName: "goldenNightsBanner"

    property var nights: GoldenNights

    ground: NightGround { }
    onClicked: nights.onClickGoldenNights("menu_banner")

    NightSky { stars: 20 }
    Rays { visible: banner.nights.running; size: 520; opacity: 0.6; anchors.centerIn: moon }
    Picture {
        id: moon
        name: banner.nights.running ? "golden_nights" : "golden_nights_asleep"
        size: banner.nights.running ? 420 : 350
        y: 124
        anchors.horizontalCenter: parent.horizontalCenter
    }
    GameText {
        x: 36
        y: 22
        width: parent.width - 72
        height: 100
        text: Texts.of("golden_nights")
        color: Theme.highlight
        font.pixelSize: Theme.huge
        wrapMode: Text.NoWrap
        style: Text.Outline
        styleColor: Theme.outline
    }
    GameText {
        visible: !banner.nights.running
        x: 36
        y: 470
        width: parent.width - 72
        height: 80
        text: banner.nights.startText || Texts.of("golden_nights_closed")
        wrapMode: Text.NoWrap
    }
}
