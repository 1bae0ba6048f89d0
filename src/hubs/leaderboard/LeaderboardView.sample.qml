import QtQuick
import Brisundal.Leaderboard

LeaderboardView {
    id: sample

    readonly property var variants: ["play", "unfinished", "coming", "processing", "prize"]
    property string variant: "play"

    dialog: SampleScreen {
        property int offer: ({ play: BaseLeaderboard.Play, unfinished: BaseLeaderboard.Continue, coming: BaseLeaderboard.NotYetStarted,
            processing: BaseLeaderboard.Processing, prize: BaseLeaderboard.Prize })[sample.variant]
        phase: offer === BaseLeaderboard.NotYetStarted ? LeaderboardScreen.PreStart : offer >= BaseLeaderboard.Processing ? LeaderboardScreen.Finished : LeaderboardScreen.Running
        podium: offer === BaseLeaderboard.Prize ? [1, 1, 3].map((rank, index) => Object.assign(list.row(index + 1), { rank })) : []
    }
}
