import QtQuick
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Rewards
import Brisundal.Giftgrab

/** After an empty box: all that is at stake, and the price of another pick. */
RoundPanel {
    id: panel

    required property GiftGrabManager round
    required property var prizes

    objectName: "revivePanel"
    open: panel.round.state === GiftGrabManager.Lost
    title: Texts.of("gift_grab_empty")

    GameText { width: parent.width; text: Texts.of("gift_grab_revive_about"); fontSizeMode: Text.FixedSize }
    CentredGrid {
        width: parent.width
        cellWidth: 150
        cellHeight: 210
        spacing: 44
        Repeater {
            model: panel.prizes
            ResourceItem { required property var modelData; card: modelData; size: 150 }
        }
    }
    PriceButton {
        objectName: "revive"
        width: parent.width
        text: Texts.of("gift_grab_revive")
        price: panel.round.reviveCost
        onClicked: panel.round.onReviveClick()
    }
    GameButton {
        objectName: "giveUp"
        width: parent.width
        text: Texts.of("gift_grab_give_up")
        ground: Theme.stop
        onClicked: panel.round.onGiveUpClick()
    }
}
