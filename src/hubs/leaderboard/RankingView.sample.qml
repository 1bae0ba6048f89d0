import QtQuick
import Brisundal.Leaderboard

RankingView {
    readonly property var variants: ["gaps", "thousand", "pinned"]
    property string variant

    pinTopThree: variant === "pinned"
    list: SampleRanking {
        ranks: variant === "thousand" || variant === "pinned" ? Array.from({ length: 1000 }, (_, row) => row + 1) : [1, 2, 3, 4, 41, 42, 43, 1044, 12046, 112046]
    }
    delegate: LeaderboardItem { }
}
