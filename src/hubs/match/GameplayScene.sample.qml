import QtQuick
import Brisundal.Match

/** A match without a server, at every stage. */
GameplayScene {
    id: sample

    readonly property var variants: ["opening", "versus", "newcomer", "turn", "extra", "paid", "reset", "last", "quorvo", "waiting", "replay", "long"]
    property string variant: "turn"

    match: SampleMatch { variant: sample.variant }

    SequentialAnimation { // once all is in its place
        running: true
        PauseAnimation { duration: 100 }
        ScriptAction {
            script: {
                if (sample.variant === "replay") sample.match.lastMove.stage = OpponentController.Showing
                if (sample.variant === "quorvo") sample.match.turn.quorvo()
            }
        }
    }
}
