import QtQuick
import Brisundal.Pass

PassView {
    readonly property var variants: ["free", "premium", "finished"]
    property string variant

    function card(picture, amount) { return { picture, amount, layers: [], remoteKind: -1, label: "", copies: 1 } }
    function item(cards, locked, claimed, pointed) { return { cards, locked, claimed, pointed } }

    dialog: BattlePassPanel {
        open: true
        endTime: new Date(Date.now() + 9e8)
        premium: variant !== "free"
        finished: variant === "finished"
        canSpin: variant === "finished"
        hasWheel: true
        level: 3
        currency: 25
        currencyNeeded: 60
    }
    rows: (variant === "finished" ? [0, 1] : [0, 1, 2, 3]).map((tier) => ({
        free: item([card(["gem", "chest_silver", "ticket"][tier % 3], tier % 3 === 1 ? 0 : 10)], tier > 2, tier === 0, tier === 1),
        premium: item([card("gem", 1500), card("token_dice", 10), card("ticket", 5)].slice(0, 1 + tier % 3), tier > 2 || variant === "free", false, false),
        unlocked: tier < 3,
        reached: tier < 3,
        boundary: tier === 3,
        unlockTime: tier === 3 && variant === "free" ? new Date(Date.now() + 5e6) : undefined
    }))
}
