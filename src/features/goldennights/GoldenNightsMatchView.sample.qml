import QtQuick
import Brisundal.Kit
import Brisundal.Goldennights

GoldenNightsMatchView {
    readonly property var variants: ["FindingMatch", "MatchFinished", "WaitForRematch"]
    property string variant: variants[0]

    dialog: ({
        open: true,
        state: GoldenNightsMatch[variant],
        secondsLeft: variant === "MatchFinished" ? 0 : 47,
        waiting: variant === "WaitForRematch",
        entrance: 3,
        picture: "golden_table_red",
        opponent: variant === "FindingMatch" ? { name: "…", level: "", picture: "search", layers: [], clanLogo: -1, premium: false } : OwnPlayerCard.card
    })
}
