import QtQuick
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Giftgrab

/** What a round may bring, and its start: for free, or golden and for money while the free one is awaited. */
RoundPanel {
    id: panel

    required property GiftGrabManager round

    objectName: "startPanel"
    open: panel.round.state === GiftGrabManager.Start
    title: Texts.of("gift_grab_hidden")

    CentredGrid {
        width: parent.width
        cellWidth: 264
        cellHeight: 340
        spacing: 12
        SpecialPrize {
            readonly property int count: panel.round.table.leadingJackpots ?? 1
            card: ({ picture: "star", layers: [], remoteKind: -1, amount: count, label: "", copies: 1 })
            words: Texts.of("jackpot_on_stage")
            level: count < 2 ? Texts.number(1) : Texts.range(1, count)
        }
        Repeater {
            model: panel.round.table.specials
            SpecialPrize {
                required property var modelData
                card: modelData.card
                words: Texts.of("hidden_on_stage")
                level: Texts.number(modelData.level)
            }
        }
    }
    CountDownLabel {
        objectName: "freeAgain"
        anchors.horizontalCenter: parent.horizontalCenter
        targetTime: panel.round.gold ? GiftGrab.freeAt : new Date(NaN)
        label: "gift_grab_timer_title"
        textSize: Theme.normal
    }
    PriceButton {
        objectName: panel.round.gold ? "buyGold" : "startFree"
        visible: !panel.round.gold || panel.round.goldPrice >= 0
        width: parent.width
        text: Texts.of(panel.round.gold ? "gift_grab_buy" : "gift_grab_start")
        currency: panel.round.gold ? "money" : "free"
        price: panel.round.gold ? panel.round.goldPrice : 0
        onClicked: panel.round.gold ? panel.round.onBuyGoldClick() : panel.round.onBtnStartClick()
    }
}
