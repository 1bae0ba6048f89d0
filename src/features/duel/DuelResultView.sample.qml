import QtQuick
import Brisundal.Match

DuelResultView {
    id: sample

    readonly property var variants: ["win", "gaveup", "late", "free", "revenge"]
    property string variant: "win"
    readonly property bool wins: !["gaveup", "late"].includes(variant)
    goldenUntil: new Date(variant === "win" ? Date.now() + 9e6 : 0)

    function reward(picture, amount) { return { picture, amount, layers: [], remoteKind: -1, remoteNumber: -1, label: "", copies: 1, chest: false } }

    SampleMatch { id: match }
    dialog: QtObject {
        property bool open: true
        property int stage: MatchResult.Scores
        property var me: match.me.card
        property var opponent: match.opponent.card
        property int score: sample.wins ? 729 : 64
        property int opponentScore: 198
        property int result: sample.wins ? MatchResult.Win : MatchResult.Lose
        property int expired: MatchResult.Nobody
        property bool revenge: sample.variant === "revenge"
        property int quitter: sample.wins ? MatchResult.Nobody : MatchResult.Me
        property string reason: sample.variant === "late" ? "duel_out_of_time" : "surrender"
        property var rewards: sample.wins ? [sample.reward("gem", 90), sample.reward("experience", 50)] : []
        property string consolation: "result_consolation"
        property string button: "rematch"
        property string wayBack: "home"
        property bool leavingCosts: false
        property var booster: ({ multiplier: sample.variant === "win" ? 3 : -1, gemCost: 0, index: 0 })
        property var table: ({ picture: "duel_table_3", entrance: sample.variant === "win" ? 1000 : sample.variant === "free" ? 50 : 0, free: sample.variant === "free", tickets: 1, ticket: sample.variant === "revenge" ? "ticket_duel" : "ticket" })
        function onClickCollect() { }
        function close() { }
    }
    SequentialAnimation {
        running: true
        PauseAnimation { duration: 100 }
        ScriptAction { script: sample.dialog.stage = MatchResult.Rewards }
    }
}
