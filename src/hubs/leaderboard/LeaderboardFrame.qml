import QtQuick
import Brisundal.Ads
import Brisundal.Content
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Leaderboard

/** The page of a tournament's ranking, in the tournament's own look. What is declared in it stands in the bar below. */
PageFrame {
    id: page

    property var screen ///< a LeaderboardScreen
    property alias aboveList: aboveList.data
    property alias overList: overList.data
    property alias delegate: ranking.delegate
    default property alias bar: bar.data

    readonly property bool finished: screen.phase === LeaderboardScreen.Finished
    readonly property bool celebrates: screen.podium.length > 0

    dialog: screen instanceof BaseDialog ? screen : null
    title: Texts.of(screen.title)
    infoButton: !screen.fake
    backButton: !screen.fake
    showSound: ""
    ground: Ground {
        high: pack.data.boardHigh ?? Theme.panel.high
        low: pack.data.boardLow ?? Theme.panel.low
        rim: Qt.lighter(high, 1.35)
        edge: Qt.darker(low, 1.5)
    }
    onInfo: screen.onClickInfo()

    content: [
        ContentItem { id: pack; key: page.screen.pack },
        Item {
            id: header
            y: -Theme.gap
            width: parent.width
            height: page.celebrates ? 752 : page.height > 2000 ? 440 : 330

            Picture { visible: !art.source.toString() && !page.celebrates; name: "trophy"; size: parent.height * 0.7; anchors.centerIn: parent }
            Image {
                id: art
                anchors.fill: parent
                source: (page.celebrates ? pack.files.background : pack.files.header) ?? ""
                fillMode: Image.PreserveAspectCrop
                asynchronous: true
                opacity: status === Image.Ready ? 1 : 0
                Behavior on opacity { NumberAnimation { duration: Theme.calm } }
            }
            StageAndRewards { anchors.fill: parent; stages: page.screen.podium; onClicked: (userId) => page.screen.onClickedPlayer(userId) }
            Rectangle { anchors.bottom: parent.bottom; width: parent.width; height: 6; color: Theme.outline }
            CountDownLabel {
                objectName: "time left"
                anchors { horizontalCenter: parent.horizontalCenter; verticalCenter: parent.bottom }
                color: Theme.outline
                border { width: 3; color: page.ground.rim }
                targetTime: page.screen.phaseEnd
                label: page.screen.phase === LeaderboardScreen.PreStart ? "until_start_tournament" : "until_finish_tournament"
                endedText: page.finished ? Texts.of("tournament_end_short") : ""
            }
            IconButton {
                objectName: "prizes"
                visible: page.screen.hasRangeReward
                anchors { right: parent.right; rightMargin: Theme.gap }
                y: page.celebrates ? Theme.gap : parent.height - height - 40
                ground: Theme.reward
                picture: "gift"
                onClicked: page.screen.onRewardDetailClicked()
            }
            IconButton {
                objectName: "coin prizes"
                visible: page.screen.paysCoins
                anchors { left: parent.left; leftMargin: Theme.gap }
                y: page.celebrates ? Theme.gap : parent.height - height - 40
                picture: "cart"
                onClicked: Routes.open("Studio/Shop")
            }
        },
        Column {
            id: aboveList
            anchors { top: header.bottom; topMargin: 40 }
            width: parent.width
        },
        RankingView {
            id: ranking
            anchors { top: aboveList.bottom; bottom: foot.top; bottomMargin: 5 }
            width: parent.width
            list: page.screen.list
            waiting: page.screen.waiting && count === 0
            emptyPicture: "trophy"
            pinTopThree: height > 8.5 * rowHeight // on a shorter screen they would leave too little to scroll
            shelfColor: page.ground.edge
            delegate: LeaderboardItem {
                ground: page.ground
                onClicked: page.screen.onClickedPlayer(record.userId)
            }
            footer: BannerAd { width: parent.width; placement: Ads.BannerAdTournaments }
        },
        Item { id: overList; anchors.fill: ranking },
        Item {
            id: foot
            anchors.bottom: parent.bottom
            width: parent.width
            height: 250

            Plate { anchors { fill: parent; margins: -40; topMargin: 0; bottomMargin: -140 } ground: Theme.bar; radius: 0 }
            Item { id: bar; anchors { fill: parent; margins: 36; leftMargin: Theme.margin; rightMargin: Theme.margin } }
        }
    ]
}
