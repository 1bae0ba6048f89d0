import QtQuick
import Brisundal.Leaderboard
import Brisundal.Newuser
import Brisundal.Tutorials

/** A leaderboard as it is explained to a newcomer. "plays" goes through all of it. */
Item {
    id: sample

    readonly property var variants: ["plays", "leads back"]
    property string variant: "plays"

    LeaderboardView { anchors.fill: parent; dialog: SampleScreen { property int offer: BaseLeaderboard.Play } }
    TutorialOverlay { anchors.fill: parent }
    SequentialAnimation { // once the list has its rows
        running: true
        PauseAnimation { duration: 100 }
        ScriptAction {
            script: sample.variant === "plays" ? NewUserTutorialLeaderboard.onFocusLeaderboard() : NewUserTutorialLeaderboard.focusBackLeaderboard()
        }
    }
}
