import QtQuick
import Brisundal.Data
import Brisundal.Match

/** For samples: a Match without a server. Dice can be held, categories chosen and played. */
QtObject {
    id: sample

    property string variant: "turn" ///< see GameplayScene.sample.qml
    property bool namesRules: false ///< nobody plays against the player

    readonly property bool extreme: variant.startsWith("long")
    readonly property var faces: ["opening", "versus", "newcomer", "waiting", "pause", "replay"].includes(variant) ? [0, 0, 0, 0, 0] : variant === "quorvo" ? [6, 6, 6, 6, 6] : [1, 3, 4, 2, 5]
    readonly property var scores: extreme ? [5, 10, 15, 20, 25, -1, 30, 30, 25, 30, 40, 50, -1] : [3, -1, 9, -1, 15, 18, -1, 17, 25, -1, 40, -1, -1]
    readonly property var theirs: extreme ? [5, 10, 15, 20, 25, 30, 30, 30, 25, 30, 40, 50, 30] : [-1, 6, -1, 12, 10, 24, 22, -1, -1, 30, -1, 50, -1]
    readonly property var previews: [1, 2, 3, 4, 5, 0, 0, 0, 0, 30, 40, 0, 15]
    readonly property var icons: ["ones", "twos", "threes", "fours", "fives", "sixes", "three_of_a_kind", "four_of_a_kind", "full_house", "small_straight", "large_straight", "five_of_a_kind", "chance"]

    readonly property string newName: [Texts.of("NamesFirstPart_6"), Texts.of("NamesSecondPart_6"), Texts.digits(888)].join(" ")

    function player(name, parts, more = {}) {
        return Object.assign({ name, level: Texts.number(7), layers: parts.split(" ").map((part) => "avatar/" + part), picture: "", clanLogo: -1, premium: false, me: false }, more)
    }

    component Die: QtObject {
        property int value
        property bool saved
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
        readonly property string icon: sample.icons[ruleIndex]
        readonly property string title: icon.replace("five_of_a_kind", "quorvo").replace(/_/g, "") + "_title"
        readonly property string info: title.replace("_title", "_info")
        readonly property var exampleDice: [5, 5, 6, 5, 2]
        readonly property var exampleCounts: [true, true, false, true, false]
        property int score: sample.scores[ruleIndex]
        property int opponentScore: sample.namesRules ? -1 : sample.theirs[ruleIndex]
        readonly property bool extraQuorvo: sample.extreme && ruleIndex < 5
        readonly property bool opponentExtraQuorvo: sample.extreme
        readonly property bool opponentPlayedLast: ruleIndex === 3
        readonly property bool selectable: sample.faces[0] && score < 0
        readonly property bool selected: selectable && sample.board.selectedRule === ruleIndex
        readonly property int preview: selected ? sample.previews[ruleIndex] : -1
        readonly property bool previewExtraQuorvo: selected && sample.extreme
        function onClickRule() { sample.board.selectedRule = ruleIndex }
    }

    readonly property int state: ["opening", "versus"].includes(sample.variant) ? Match.Opening : sample.variant === "waiting" ? Match.OpponentTurn : Match.MyTurn
    readonly property string notice: ({ waiting: "opp_turn", pause: "player_turn" })[variant] ?? ""
    readonly property var me: Side {
        card: sample.extreme ? sample.player("UnstoppableDiceKing", "complete_2", { level: Texts.number(1204), premium: true })
            : sample.player(sample.variant === "newcomer" ? sample.newName : "Mina", "face_1 eye_2 mouth_3 hair_4 accessory_1")
        score: sample.extreme ? 1324 : 127
        leftSectionScore: sample.extreme ? 75 : 45
        onTurn: sample.state === Match.MyTurn && sample.variant !== "pause"
    }
    readonly property var opponent: Side {
        searching: sample.variant === "opening"
        card: searching ? { name: "????", level: "", layers: [], picture: "search", clanLogo: -1, premium: false, me: false }
            : sample.extreme ? sample.player("Bartholomew Featherstone", "complete_4", { level: Texts.number(988), clanLogo: 2 })
            : sample.player("Deniz", "face_2 eye_1 mouth_1 hair_7 accessory_3")
        score: sample.extreme ? 1279 : 179
        leftSectionScore: 52
        onTurn: sample.state === Match.OpponentTurn
    }
    readonly property var booster: variant === "versus" ? { multiplier: 5, gemCost: 10, index: 1 } : null
    readonly property var board: QtObject {
        property var rules: []
        readonly property int leftSectionCount: 6
        readonly property bool bonusActive: true
        readonly property int bonusThreshold: 63
        readonly property int bonusScore: 35
        property int selectedRule: ["turn", "reset", "last"].includes(sample.variant) ? 9 : -1
    }
    readonly property var turn: QtObject {
        property var dice: []
        readonly property bool canHold: sample.faces[0]
        readonly property int rollCounter: ({ turn: 1, quorvo: 2, extra: 3, paid: 3, last: 3, long: 3, reset: 4 })[sample.variant] || 0
        readonly property int rollOffer: {
            if (["last", "waiting", "pause"].includes(sample.variant)) return PlayerController.NoRoll
            return rollCounter < 3 ? PlayerController.Roll : rollCounter === 3 ? PlayerController.ExtraRoll : PlayerController.ResetTurn
        }
        readonly property int rollPrice: sample.variant === "reset" ? 15 : sample.variant === "paid" ? 5 : sample.extreme ? 1250 : 0
        readonly property bool affordable: !sample.extreme
        readonly property bool canRoll: true
        readonly property bool rollPaused: sample.variant === "paid"
        readonly property bool canPlay: sample.board.selectedRule >= 0
        readonly property int guidance: sample.variant === "newcomer" ? PlayerController.GuideToRoll : PlayerController.NoGuidance
        signal quorvo
        signal fastQuorvo
        signal diceFly(var faces, int ruleIndex, int score)
        function onClickSaveDice(index) { dice[index].saved = !dice[index].saved }
        function onClickRoll() { }
        function pausePaying() { }
        function onClickPlay() { diceFly(sample.faces, sample.board.selectedRule, 30) }
    }
    readonly property var lastMove: QtObject {
        property int stage: OpponentController.Hidden
        readonly property string text: Texts.of("last_played_score", sample.opponent.card.name, 25)
        readonly property var dice: [2, 3, 2, 2, 3]
        readonly property int ruleIndex: 8
    }
    property url boardView: "qrc:/qt/qml/Brisundal/Match/SheetBoard.qml"
    property url footerView: ""
    function back() { }
    function onClickedAvatar() { }

    readonly property Component rule: Component { Rule { } }
    readonly property Component die: Component { Die { } }
    Component.onCompleted: {
        board.rules = icons.map((icon, ruleIndex) => rule.createObject(sample, { ruleIndex }))
        turn.dice = faces.map((value, index) => die.createObject(sample, { value, saved: value === 6 || value === 3 || value === 4 }))
    }
}
