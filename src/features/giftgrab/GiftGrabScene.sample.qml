import QtQuick
import Brisundal.Giftgrab

GiftGrabScene {
    readonly property var variants: ["start", "gold", "revealed", "lost", "locked"]
    property string variant

    function card(picture, amount) {
        return { picture, amount, layers: [], remoteKind: -1, remoteNumber: -1, label: "", copies: 1, chest: false }
    }

    prizes: [card("gem", 1250), card("ticket", 3), card("token_dice", 12),
        ...(variant === "revealed" ? [1, 2, 3, 4, 5].map((count) => card("chest_gold", count)) : [])]
    round: GiftGrabManager {
        state: ({ revealed: GiftGrabManager.Busy, lost: GiftGrabManager.Lost, locked: GiftGrabManager.Locking })[variant] ?? GiftGrabManager.Start
        gold: variant === "gold" || variant === "locked"
        level: 7
        reviveCost: 20
        table: ({ count: 15, jackpots: [1, 5, 10, 15], leadingJackpots: 1, specials: [{ card: card("gem", 100), level: 10 }, { card: card("ticket", 5), level: 15 }] })
        boxes: variant === "locked" ? [] : [{ open: true, chosen: true, card: card("gem", 25) }, { open: true }, { open: true, card: card("ticket", 1) }, { open: false }]
    }
}
