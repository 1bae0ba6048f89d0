import QtQuick
import Brisundal.Giftgrab

GiftGrabScene {
    readonly property var variants: ["start", "gold", "revealed", "lost"]
    property string variant

    function card(picture, amount) {
        return { picture, amount, layers: [], remoteKind: -1, remoteNumber: -1, label: "", copies: 1, chest: false }
    }

    round: GiftGrabManager {
        state: variant === "revealed" ? GiftGrabManager.Busy : variant === "lost" ? GiftGrabManager.Lost : GiftGrabManager.Start
        gold: variant === "gold"
        level: 7
        reviveCost: 20
        table: ({ count: 15, jackpots: [5, 10, 15], leadingJackpots: 1, specials: [{ card: card("gem", 100), level: 10 }, { card: card("ticket", 5), level: 15 }] })
        prizes: [card("gem", 1250), card("ticket", 3), card("token_dice", 12)]
        boxes: [{ open: true, chosen: true, card: card("gem", 25) }, { open: true }, { open: true, card: card("ticket", 1) }, { open: false }]
    }
}
