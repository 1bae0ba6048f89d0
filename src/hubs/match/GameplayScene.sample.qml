import QtQuick
import Brisundal.Kit
import Brisundal.Match

/** A match without a server, at every stage. */
GameplayScene {
    id: sample

    readonly property var variants: ["opening", "versus", "newcomer", "turn", "extra", "paid", "reset", "last", "quorvo", "waiting", "pause", "replay", "long", "long-replay", "menu", "hint"]
    property string variant: "turn"

    match: SampleMatch { variant: sample.variant }
    menuRows: [
        PopupRow { label: "chat"; picture: "chat"; ground: Theme.neutral },
        PopupRow { label: "tutorial"; picture: "question"; ground: Theme.neutral }
    ]

    SequentialAnimation { // once all is in its place
        running: true
        PauseAnimation { duration: 100 }
        ScriptAction {
            script: {
                if (sample.variant.endsWith("replay")) sample.match.lastMove.stage = OpponentController.Showing
                sample.menu.open = sample.variant === "menu"
                if (sample.variant === "hint") sample.menu.explain("inGame_menu_button_tutorial_hint")
                if (sample.variant === "quorvo") sample.match.turn.quorvo()
            }
        }
    }
}
