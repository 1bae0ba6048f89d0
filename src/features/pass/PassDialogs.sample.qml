import QtQuick
import Brisundal.Data
import Brisundal.Pass

Loader {
    id: sample

    readonly property var variants: ["offer", "leftOut", "odds", "wheel", "wheelWaits"]
    property string variant
    readonly property var cards: ["gem", "ticket", "token_dice", "chest_gold", "ticket_road", "ticket_world", "chest_ruby", "experience", "gem"]
        .map((picture, i) => ({ picture, amount: picture.startsWith("chest") ? 0 : 5 + 130 * i, layers: [], remoteKind: -1, label: "", copies: 1 }))

    sourceComponent: ({ leftOut, odds, wheel, wheelWaits: wheel })[variant] ?? offer

    Component { id: offer; PremiumOfferView { dialog: BattlePassPremiumOfferDialog { open: true; cards: sample.cards.slice(0, 8); price: 49000 } } }
    Component { id: leftOut; LeftOutPrizesView { dialog: BattlePassLeftOutPrizesDialog { open: true; cards: sample.cards } } }
    Component {
        id: odds
        PassChestView {
            dialog: BattlepassChestInfo {
                open: true
                chest: ({ name: "chest_goldChest", model: "gold", lines: ["gem", "experience", "token_dice"].map((picture) => ({ picture, amount: Texts.digits("50 - 150"), chance: Texts.of("percent", 30) })) })
            }
        }
    }
    Component {
        id: wheel
        LuckyWheelView {
            dialog: LuckyWheelPanel {
                open: true
                prizes: sample.cards
                state: sample.variant === "wheel" ? LuckyWheelPanel.Ready : LuckyWheelPanel.Waiting
                nextSpin: new Date(Date.now() + 5e6)
            }
        }
    }
}
