import QtQuick
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Menu
import Brisundal.Giftgrab

/** In the carousel of the home page: golden, with the time, until the next round is free. */
BannerCard {
    id: banner
    objectName: "giftGrabBanner"

    property alias freeAt: wait.targetTime
    property int requiredLevel: UserData.level < GiftGrab.levelRequirement ? GiftGrab.levelRequirement : 0
    readonly property bool gold: wait.visible

    ground: gold ? Theme.reward : Theme.title
    onClicked: GiftGrab.onBannerClicked()

    Rays { size: 560; opacity: 0.8; anchors.centerIn: gift }
    GiftBox { id: gift; y: 96; anchors.horizontalCenter: parent.horizontalCenter; gold: banner.gold; enabled: false; scale: 0.9 }
    Picture { visible: banner.requiredLevel > 0; name: "lock"; size: 170; y: 300; anchors { left: parent.left; leftMargin: 400 } }
    GameText {
        x: 24
        y: 22
        width: parent.width - 48
        height: 96
        text: Texts.of(banner.gold ? "gift_grab_gold" : "gift_grab")
        color: banner.ground.text
        font.pixelSize: 64
        wrapMode: Text.NoWrap
    }
    GameText {
        visible: !banner.gold
        x: 36
        y: 470
        width: parent.width - 72
        height: 90
        text: banner.requiredLevel > 0 ? Texts.levelNeeded(banner.requiredLevel) : Texts.of("gift_grab_start")
        color: Theme.highlight
        font.pixelSize: Theme.large
        wrapMode: Text.NoWrap
    }
    CountDownLabel { id: wait; y: 484; anchors.horizontalCenter: parent.horizontalCenter; targetTime: GiftGrab.freeAt; label: "gift_grab_timer_title" }
}
