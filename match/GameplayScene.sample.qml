import QtQuick
import Brisundal.Match

/** A match without a server, at every stage. The dice can be held and categories chosen. */
GameplayScene {
    id: sample

    readonly property var variants: ["opening", "begin", "newcomer", "turn", "extra", "reset", "last", "quorvo", "waiting", "replay", "long"]
    property string variant: "turn"
    readonly property bool extreme: variant === "long"
    readonly property bool rolled: ["turn", "extra", "reset", "last", "quorvo", "long"].includes(variant)

    function player(name, parts, more = {}) {
        return Object.assign({ name, level: "7", layers: parts.split(" ").map((part) => "avatar/" + part), picture: "", clanLogo: -1, premium: false, me: false }, more)
    }
    component Die: QtObject {
        property int value
        property bool saved: false
        property bool rolling: false
    }
    component Side: QtObject {
        property var card
        property int diceCover: 0
        property bool searching: false
        property bool onTurn: false
        property int score
        property int leftSectionScore
        property bool gainedBonus: leftSectionScore >= 63
    }
    component Rule: QtObject {
        property int ruleIndex
        property string icon
        property string title: icon.replace(/_/g, "").replace("fiveofakind", "quorvo") + "_title"
        property string info: title.replace("_title", "_info")
        property var exampleDice: [5, 5, 6, 5, 2]
        property var exampleCounts: [true, true, false, true, false]
        property int score: -1
        property bool extraQuorvo: false
        property int opponentScore: -1
        property bool opponentExtraQuorvo: false
        property bool opponentPlayedLast: ruleIndex === 3
        property bool selectable: sample.rolled && score < 0
        property bool selected: selectable && sample.match.board.selectedRule === ruleIndex
        property int preview: -1
        property bool previewExtraQuorvo: false
        function onClickRule() { sample.match.board.selectedRule = ruleIndex }
    }

    match: QtObject {
        readonly property int state: sample.variant === "opening" ? Match.Opening : sample.variant === "waiting" ? Match.OpponentTurn : Match.MyTurn
        readonly property var me: Side {
            card: sample.extreme ? sample.player("Alexandrina Konstantinova", "complete_2", { level: "1,204", premium: true })
                : sample.player("Mina", "face_1 eye_2 mouth_3 hair_4 accessory_1")
            score: sample.extreme ? 1324 : 127
            leftSectionScore: sample.extreme ? 70 : 45
            onTurn: !["waiting", "replay", "opening"].includes(sample.variant)
        }
        readonly property var opponent: Side {
            searching: sample.variant === "opening"
            card: searching ? { name: "????", level: "", layers: [], picture: "search", clanLogo: -1, premium: false, me: false }
                : sample.extreme ? sample.player("Bartholomew Featherstone", "complete_4", { level: "988", clanLogo: 2 })
                : sample.player("Deniz", "face_2 eye_1 mouth_1 hair_7 accessory_3")
            score: sample.extreme ? 1279 : 179
            leftSectionScore: 52
            onTurn: !sample.match.me.onTurn
        }
        readonly property var board: QtObject {
            property list<QtObject> rules
            readonly property int leftSectionCount: 6
            readonly property bool bonusActive: true
            readonly property int bonusThreshold: 63
            readonly property int bonusScore: 35
            property int selectedRule: ["turn", "reset", "last"].includes(sample.variant) ? 9 : -1
        }
        readonly property var turn: QtObject {
            readonly property list<QtObject> dice: [
                Die { value: !sample.rolled ? 0 : sample.variant === "quorvo" ? 6 : 1; saved: sample.variant === "quorvo" },
                Die { value: !sample.rolled ? 0 : sample.variant === "quorvo" ? 6 : 3; saved: sample.rolled },
                Die { value: !sample.rolled ? 0 : sample.variant === "quorvo" ? 6 : 4; saved: sample.rolled },
                Die { value: !sample.rolled ? 0 : sample.variant === "quorvo" ? 6 : 2; saved: sample.variant === "quorvo" },
                Die { value: !sample.rolled ? 0 : sample.variant === "quorvo" ? 6 : 5; saved: sample.variant === "quorvo" }
            ]
            readonly property bool canHold: sample.rolled
            readonly property int rollCounter: ({ turn: 1, quorvo: 2, extra: 3, last: 3, reset: 4, long: 3 })[sample.variant] || 0
            readonly property int rollOffer: ({ extra: PlayerController.ExtraRoll, long: PlayerController.ExtraRoll, reset: PlayerController.ResetTurn, last: PlayerController.NoRoll, waiting: PlayerController.NoRoll })[sample.variant]
                || (["last", "waiting"].includes(sample.variant) ? PlayerController.NoRoll : PlayerController.Roll)
            readonly property int rollPrice: sample.variant === "reset" ? 15 : sample.extreme ? 1250 : 0
            readonly property bool affordable: !sample.extreme
            readonly property bool canRoll: true
            readonly property bool canPlay: sample.match.board.selectedRule >= 0
            readonly property int guidance: sample.variant === "newcomer" ? PlayerController.GuideToRoll : PlayerController.NoGuidance
            signal quorvo
            signal diceFly(var faces, int ruleIndex, int score)
            function onClickSaveDice(index) { dice[index].saved = !dice[index].saved }
            function onClickRoll() { }
            function onClickPlay() { diceFly([], sample.match.board.selectedRule, 30) }
        }
        readonly property var lastMove: QtObject {
            property int stage: OpponentController.Hidden
            readonly property string text: sample.match.opponent.card.name + " scored 25"
            readonly property var dice: [2, 3, 2, 2, 3]
            readonly property int ruleIndex: 8
        }
        readonly property var games: QtObject {
            readonly property bool active: sample.variant === "waiting"
            property bool open: true
            readonly property var rows: [{ opponent: sample.player("Sara", "face_5 eye_5 mouth_5 hair_2"), state: "continue" }, { opponent: sample.player("Bartholomew Featherstone", "complete_3"), state: "view" }]
            function onClickedShowOrHide() { open = !open }
        }
        function back() { }
        function onClickedAvatar() { }
    }

    readonly property var icons: ["ones", "twos", "threes", "fours", "fives", "sixes", "three_of_a_kind", "four_of_a_kind", "full_house", "small_straight", "large_straight", "five_of_a_kind", "chance"]
    readonly property var scores: extreme ? [5, 10, 15, 20, 25, -1, 30, 30, 25, 30, 40, 50, -1] : [3, -1, 9, -1, 15, 18, -1, 17, 25, -1, 40, -1, -1]
    readonly property var theirs: extreme ? [5, 10, 15, 20, 25, 30, 30, 30, 25, 30, 40, 50, 30] : [-1, 6, -1, 12, 10, 24, 22, -1, -1, 30, -1, 50, -1]
    readonly property var previews: [1, 2, 3, 4, 5, 0, 0, 0, 0, 30, 40, 0, 15]

    Component { id: rule; Rule { } }
    Component.onCompleted: {
        match.board.rules = icons.map((icon, index) => rule.createObject(sample, {
            ruleIndex: index, icon, score: scores[index], opponentScore: theirs[index], preview: rolled && scores[index] < 0 ? previews[index] : -1,
            extraQuorvo: extreme && index < 5, opponentExtraQuorvo: extreme, previewExtraQuorvo: extreme
        }))
        if (variant === "replay") match.lastMove.stage = OpponentController.Showing
        if (variant === "quorvo") match.turn.quorvo()
    }
}
