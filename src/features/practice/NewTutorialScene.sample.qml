import QtQuick
import Brisundal.Data
import Brisundal.Match
import Brisundal.Practice
import Brisundal.Tutorials

/** The practice levels view by view; in "plays" they can really be played. */
NewTutorialScene {
    id: sample

    readonly property var variants: ["welcome", "groups", "family", "next", "numbers", "kinds", "plays"]
    property string variant: "plays"

    readonly property var people: ['{"F":4,"E":2,"H":9,"A":8}', '{"E":1,"M":2,"H":7}', '{"F":4,"E":5,"H":5,"A":6}', '{"A":3}', '{"F":4,"E":3,"M":1,"H":6,"A":1}', '{"E":5,"H":12,"A":1}']
    readonly property bool boards: ["numbers", "kinds"].includes(variant)

    function avatar(text) {
        const parts = JSON.parse(text)
        const names = { F: "face", E: "eye", M: "mouth", H: "hair", A: "accessory" }
        return { layers: Object.keys(names).map((key) => "avatar/" + names[key] + "_" + (parts[key] ?? 0)) }
    }

    tutorial: variant === "plays" ? NewTutorialStateManager : shown
    match: boards ? board : Match

    readonly property var shown: QtObject {
        readonly property int view: ["welcome", "groups"].includes(sample.variant) ? NewTutorialStateManager.IntroductionView
            : sample.boards ? NewTutorialStateManager.GameplayView : NewTutorialStateManager.LevelsView
        readonly property var mainDialog: QtObject {
            readonly property bool shown: sample.variant === "family" || sample.boards
            readonly property string text: Texts.of(sample.variant === "family" ? "tutorial_1_04" : sample.variant === "kinds" ? "tutorial_lvl_05_01" : "tutorial_lvl_02_01")
            readonly property int characterIndex: sample.variant === "numbers" ? 24 : text.length
            readonly property bool nextPointer: sample.variant !== "numbers"
            readonly property bool happy: sample.variant === "family"
            readonly property bool takesTaps: false
        }
        readonly property bool loading: false
        readonly property var leaders: sample.people.slice(0, 4).map(sample.avatar)
        readonly property string introduction: sample.variant === "groups" ? "Intro03" : "Intro"
        readonly property bool groupsShown: sample.variant === "groups"
        readonly property string currentTutorialLable: "tutorial_1"
        readonly property var mainCharacters: sample.people.map(sample.avatar)
        readonly property int counter: 0
        readonly property real glide: sample.variant === "next" ? 4 : 2
        readonly property int progress: 2
        readonly property bool canSwipe: true
        readonly property bool canPlay: true
        readonly property bool pointsAtPlay: true
        signal pageChanged
        function open() { }
        function onClickBack() { }
        function onClickSkip() { }
        function onClickIntroAnimator(name) { }
        function hasTaught(family) { return family === 2 }
        function onClickGroup(number) { }
        function mainPlayOnClick() { }
    }
    readonly property var board: SampleMatch {
        readonly property bool teaches: true
        namesRules: true
        boardView: "qrc:/qt/qml/Brisundal/Practice/PracticeBoard.qml"
    }

    TutorialOverlay { anchors.fill: parent }
    SequentialAnimation { // once all is in its place
        running: true
        PauseAnimation { duration: 100 }
        ScriptAction {
            script: {
                if (sample.boards) {
                    const rules = Array.from(sample.board.board.rules)
                    sample.board.board.rules = sample.variant === "kinds" ? rules.slice(7, 10) : rules.slice(0, 6)
                }
                if (sample.variant !== "plays") return
                NewTutorialStateManager.view = NewTutorialStateManager.LevelsView
                NewTutorialStateManager.currentTutorialLable = "tutorial_1"
                NewTutorialStateManager.changeTutorialState(PracticeStates.SelfGame)
                NewTutorialStateManager.initMainCharacters(sample.people)
            }
        }
    }
}
