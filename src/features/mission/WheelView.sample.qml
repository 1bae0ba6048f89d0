import QtQuick
import Brisundal.Mission

WheelView {
    dialog: WheelOfFortune {
        open: true
        state: WheelOfFortune.Ready
        prizes: ["gem", "ticket", "token_dice", "gem", "chest_gold", "ticket"].map((picture, i) => ({ picture, amount: 5 + 20 * i, layers: [], remoteKind: -1, label: "", copies: 1 }))
    }
}
