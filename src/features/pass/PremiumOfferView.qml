import QtQuick
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Pass

/** All that the premium track brings, and its price. */
DialogFrame {
    id: view
    objectName: "premiumOffer"

    title: Texts.of("battle_pass_offer_title")
    closeButton: true
    bodyWidth: 960
    ground: PassGround { }

    Row {
        spacing: Theme.gap
        Picture {
            name: "pass_emblem"
            size: 330
            Rays { z: -1; anchors.centerIn: parent; size: 420 }
        }
        Column {
            Repeater {
                model: [["lightning", "battle_pass_perk_time"], ["crown", "battle_pass_perk_gold"], ["wheel", "lucky_wheel"]]
                Row {
                    id: perk
                    required property var modelData
                    spacing: 16
                    Picture { name: perk.modelData[0]; size: 80; y: 15 }
                    GameText { width: 410; height: 110; text: Texts.of(perk.modelData[1]); horizontalAlignment: Text.AlignLeft; font.pixelSize: Theme.small; lineHeight: 0.8 }
                }
            }
        }
    }
    GameText { width: parent.width; height: 64; text: Texts.of("battle_pass_offer_rewards"); color: PassSkin.goldenTextColor; wrapMode: Text.NoWrap }
    PassPrizeGrid { width: parent.width; cards: view.dialog.cards }
    PriceButton {
        objectName: "buy"
        width: parent.width
        text: Texts.of("buy")
        currency: "money"
        price: view.dialog.price
        onClicked: view.dialog.buy()
        Shine { }
    }
}
