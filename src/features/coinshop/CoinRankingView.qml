import QtQuick
import Brisundal.Coinshop
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Leaderboard

/** The view of the `CoinLeaderboardDialog`. */
PageFrame {
    id: view

    property RankingList list: dialog.list

    objectName: "coinRanking"
    title: Texts.of("coin_ranking")
    ground: CoinGrounds.shelf

    Item {
        id: header
        width: parent.width
        height: 220
        Picture { id: cup; name: "trophy"; size: 200; anchors { left: parent.left; leftMargin: Theme.margin } }
        Picture { name: "coin"; size: 100; anchors { right: cup.right; rightMargin: -20; bottom: cup.bottom } }
        GameText {
            anchors { left: cup.right; right: parent.right; margins: Theme.margin }
            height: 200
            text: Texts.of("coin_ranking_desc")
            font.pixelSize: 40
        }
    }
    RankingView {
        anchors { top: header.bottom; bottom: parent.bottom }
        width: parent.width
        list: view.list
        waiting: count === 0 && !view.dialog.failed
        emptyPicture: "offline"
        emptyText: Texts.of("no_answer")
        shelfColor: view.ground.edge
        delegate: LeaderboardItem {
            ground: view.ground
            scorePicture: "coin"
            onClicked: Routes.open("Profile/" + record.userId)
        }
    }
    GameButton {
        visible: view.dialog.failed
        anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 200 }
        text: Texts.of("retry")
        onClicked: view.dialog.retry()
    }
}
