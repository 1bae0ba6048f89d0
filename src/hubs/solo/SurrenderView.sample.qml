import QtQuick
import Brisundal.Solo

SurrenderView {
    readonly property var variants: ["short", "reached", "free", "plain"]
    property string variant: "short"

    dialog: SurrenderDialog { open: true }
    scoreThreshold: variant === "plain" ? 0 : 260
    userScore: variant === "reached" ? 1312 : 174
    freeGame: variant === "free"
    rewards: freeGame ? [] : [{ picture: "gem", amount: 8, label: "", layers: [], remoteKind: -1, remoteNumber: -1, copies: 1, chest: false }]
}
