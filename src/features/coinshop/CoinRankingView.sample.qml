import QtQuick
import Brisundal.Coinshop
import Brisundal.Leaderboard

CoinRankingView {
    dialog: CoinLeaderboardDialog { open: true }
    list: SampleRanking {
        Component.onCompleted: Qt.callLater(() => show([1, 2, 3, 4, 5, 6].map((rank) =>
            Object.assign(row(rank), { prizes: [], mine: rank === 6, unranked: rank === 6 })), 6))
    }
}
