import QtQuick
import Brisundal.Board
import Brisundal.Leaderboard

BoardRankingView {
    readonly property SampleRanking made: SampleRanking { playerRank: 2 }

    dialog: SnakeAndLadderLeaderboard {
        open: true
        canEarnReward: true
        rows: [5, 2, 3, 4].map((name, place) => Object.assign(made.row(place + 1), { card: made.row(name).card }))
            .concat(Object.assign(made.row(7), { rank: 0, score: "-", prizes: [] }))
    }
}
