import QtQuick
import Brisundal.Data
import Brisundal.Match

ResultView {
    id: sample

    readonly property var variants: ["winner", "win", "lose", "draw", "giveup", "expired", "long", "chest", "heap"]
    property string variant: "win"
    readonly property bool extreme: ["long", "chest", "heap"].includes(variant)
    readonly property bool longNames: extreme || variant === "expired"

    function player(name, parts, more = {}) {
        return Object.assign({ name, level: Texts.number(7), layers: parts.split(" ").map((part) => "avatar/" + part), picture: "", clanLogo: -1, premium: false, me: false }, more)
    }
    function reward(picture, amount) { return { picture, amount, layers: [], remoteKind: -1, remoteNumber: -1, label: "", copies: 1, chest: false } }

    readonly property var heap: ["experience", "gem", "ticket", "coin", "token_dice", "ticket_road", "ticket_world", "ticket_golden", "token_race", "token_win"]
        .map((picture, index) => reward(picture, [2500, 1200, 150, 12000][index % 4]))

    Rectangle { // in the place of a chest
        parent: sample.extras
        visible: ["chest", "heap"].includes(sample.variant)
        width: 270
        height: 310
        color: "#40ffffff"
    }
    dialog: QtObject {
        property bool open: true
        property int stage: MatchResult.Scores
        property var me: sample.longNames ? sample.player("Alexandrina Konstantinova", "complete_2", { level: Texts.number(1204), premium: true }) : sample.player("Mina", "face_1 eye_2 mouth_3 hair_4 accessory_1")
        property var opponent: sample.longNames ? sample.player("Bartholomew Featherstone", "complete_4", { level: Texts.number(988) }) : sample.player("Deniz", "face_2 eye_1 mouth_1 hair_7 accessory_3")
        property int score: sample.variant === "expired" ? -1000 : sample.extreme ? 1575 : 243
        property int opponentScore: sample.variant.startsWith("win") ? 198 : sample.variant === "draw" ? 243 : sample.extreme ? 1432 : 264
        property int result: sample.variant === "giveup" ? MatchResult.GiveUp : sample.variant === "lose" || sample.variant === "expired" ? MatchResult.Lose : sample.variant === "draw" ? MatchResult.Draw : MatchResult.Win
        property int expired: sample.variant === "expired" ? MatchResult.Me : MatchResult.Nobody
        property var rewards: sample.variant.startsWith("win") ? [sample.reward("experience", 25), sample.reward("coin", 120)]
            : sample.extreme ? sample.heap.slice(0, sample.variant === "heap" ? 10 : 4)
            : sample.variant === "draw" ? [sample.reward("experience", 10)] : []
        property string consolation: "result_consolation"
        property string button: sample.variant === "expired" ? "home" : sample.variant === "chest" ? "collect" : "rematch"
        property string wayBack: sample.variant === "lose" ? "back" : "home"
        property bool leavingCosts: false
        property string currency: "ticket_road"
        property int price: sample.variant === "lose" ? 1 : 0
        property var booster: ({ multiplier: sample.extreme || sample.variant === "lose" ? 5 : -1, gemCost: 10, index: 1 })
        signal chestContentsFly(var pictures)
        function onClickContinue() { stage = MatchResult.Rewards }
        function onClickCollect() { }
        function close() { }
    }
    SequentialAnimation {
        running: true
        PauseAnimation { duration: 100 }
        ScriptAction { script: sample.dialog.stage = MatchResult.Winner }
        ScriptAction { script: if (sample.variant !== "winner") sample.dialog.stage = MatchResult.Rewards }
        ScriptAction { script: if (sample.extreme) sample.dialog.chestContentsFly(["gem"]) } // then all of them are there
    }
}
