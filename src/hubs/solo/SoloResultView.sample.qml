import QtQuick
import Brisundal.Data
import Brisundal.Solo

SoloResultView {
    readonly property var variants: ["best", "less", "giveup", "heap"]
    property string variant: "best"

    function reward(picture, amount) { return { picture, amount, layers: [], remoteKind: -1, remoteNumber: -1, label: "", copies: 1, chest: false } }

    dialog: ({
        open: true, pack: "", decided: true, score: variant === "best" ? 1412 : 188, highScore: 1412, newBest: variant === "best", gaveUp: variant === "giveup",
        canReplay: true, entrance: { tickets: 2, free: false, takesGoldenTicket: false },
        me: { name: "Mina", level: Texts.number(7), layers: ["avatar/complete_2"], picture: "", clanLogo: -1, premium: false, me: false },
        rewards: variant === "giveup" ? []
            : variant === "heap" ? ["experience", "gem", "ticket", "coin", "token_dice", "ticket_road", "ticket_world", "ticket_golden", "token_race", "token_win"].map((it) => reward(it, 12000))
            : [reward("experience", 20), reward("gem", 5)]
    })
}
