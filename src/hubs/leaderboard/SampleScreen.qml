import QtQuick
import Brisundal.Leaderboard

/** For samples: what a LeaderboardScreen tells its view. */
QtObject {
    property bool top: true
    property string title: "Pirate Cove"
    property string pack
    property int phase: LeaderboardScreen.Running
    property date phaseEnd: new Date(phase === LeaderboardScreen.Finished ? 0 : Date.now() + 5.5e6)
    property bool hasRangeReward: true
    property bool paysCoins: true
    property bool waiting: false
    property var entrance: ({ tickets: 1, free: false, takesGoldenTicket: true, nextFree: new Date(Date.now() + 4e6) })
    property SampleRanking list: SampleRanking { }
    property var podium: phase === LeaderboardScreen.Finished ? [1, 2, 3].map(list.row) : []

    function onClickInfo() { }
    function onRewardDetailClicked() { }
    function onClickedPlayer(id) { }
}
