import QtQuick
import Brisundal.Duel
import Brisundal.Match

Item {
    id: sample

    readonly property var variants: ["turn", "hurry", "rival", "replay", "panel", "unlimited"]
    property string variant: "turn"
    readonly property bool talks: ["rival", "replay"].includes(variant)

    GameplayScene {
        id: scene
        anchors.fill: parent
        match: SampleMatch { variant: sample.variant === "rival" ? "waiting" : "turn"; boardView: "qrc:/qt/qml/Brisundal/Duel/DuelBoard.qml" }
    }
    DuelOverlay {
        anchors.fill: parent
        match: scene.match
        clock: QtObject {
            property bool running: true
            property bool playerTurn: sample.variant !== "rival"
            property bool warning: sample.variant === "hurry"
            property real fill: warning ? 0.15 : 0.7
            property int secondsLeft: 32 * fill
            property int maxTimeouts: sample.variant === "unlimited" ? 13 : 3
            property int playerTimeouts: warning ? 2 : 0
            property int rivalTimeouts: 1
        }
        talk: QtObject {
            property bool open: sample.variant === "panel"
            property var tabs: [1, 2, 3].map((number) => "msg_group_" + number)
            property int tab: 2
            property var messages: [1, 2, 3, 4, 5, 6].map((number) => tabs[tab] + "_" + number)
            property var mine: sample.talks ? { text: "msg_group_3_5", number: 1 } : {}
            property var theirs: sample.talks || open ? { text: "msg_group_1_1", number: 2 } : {}
            function show() { open = true }
            function hide() { open = false }
            function onClickMessage(index) { mine = { text: messages[index], number: (mine.number ?? 0) + 1 }; hide() }
            function onClickShowStickers() { }
        }
    }
    SequentialAnimation { // once all is in its place
        running: sample.variant === "replay"
        PauseAnimation { duration: 100 }
        ScriptAction { script: scene.match.lastMove.stage = OpponentController.Showing }
    }
}
