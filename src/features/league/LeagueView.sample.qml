import QtQuick
import Brisundal.Data
import Brisundal.Leaderboard
import Brisundal.League

LeagueView {
    id: sample

    readonly property var variants: ["running", "choosing", "locked", "coming", "won", "finished"]
    property string variant: "running"

    function booster(multiplier, gemCost = 0, index = 0) { return { multiplier, gemCost, index } }

    dialog: SampleScreen {
        title: "Premier League"
        phase: sample.variant === "coming" ? LeaderboardScreen.PreStart : ["won", "finished"].includes(sample.variant) ? LeaderboardScreen.Finished : LeaderboardScreen.Running
        property int offer: ({ locked: OnlineLeaderboard.LevelNeeded, coming: OnlineLeaderboard.NotYetStarted,
            won: OnlineLeaderboard.Prize, finished: OnlineLeaderboard.Over })[sample.variant] ?? OnlineLeaderboard.Play
        property string lock: sample.variant === "locked" ? Texts.of("ranking_info") + "\n" + Texts.of("required_level", 3) : ""
        property var days: [1, 2, 2, 3, 3, 4, 5].map((multiplier) => sample.booster(multiplier))
        property int today: 3
        property var cards: phase === LeaderboardScreen.Running && !lock ? [sample.booster(3), sample.booster(4, 10), sample.booster(6, 25, 1), sample.booster(10, 1200, 2)] : []
        property int chosen: choosing ? 2 : 0
        property bool choosing: sample.variant === "choosing"
        function extraBoosterOnClick(index) { chosen = index }
    }
}
