import QtQuick
import Brisundal.Clans
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Leaderboard

/** The ranking of the clans, and below it what there is to do. */
Item {
    id: view

    required property var dialog ///< a ClanTournamentResult

    component Wide: GameButton {
        property int offer
        visible: view.dialog.offer === offer
        anchors.horizontalCenter: parent.horizontalCenter
        width: 720
        height: parent.height
    }

    LeaderboardFrame {
        objectName: "clanRanking"
        screen: view.dialog
        delegate: ClanRow { showsScore: true; onClicked: view.dialog.onClickedClan(record.id) }
        aboveList: GameButton { // the bar is taken until it is over
            visible: view.dialog.hasReward && view.dialog.offer !== ClanTournamentResult.Prize && !view.dialog.waiting
            x: (parent.width - width) / 2
            width: 720
            ground: Theme.reward
            picture: "rewards"
            text: Texts.of("tournament_get_prize")
            onClicked: view.dialog.onGetRewardClicked()
        }

        EntranceBar { visible: view.dialog.offer === ClanTournamentResult.Play; screen: view.dialog; onClicked: view.dialog.onClick() }
        Wide { objectName: "go on"; offer: ClanTournamentResult.Continue; ground: Theme.go; picture: "dice"; text: Texts.of("continue"); onClicked: view.dialog.onClick() }
        Wide { objectName: "no clan"; offer: ClanTournamentResult.NoClan; picture: "search"; text: Texts.of("clan_find"); onClicked: view.dialog.onClick() }
        Wide {
            objectName: "get rewards"
            offer: ClanTournamentResult.Prize
            ground: Theme.reward
            picture: "rewards"
            text: Texts.of("tournament_get_prize")
            onClicked: view.dialog.onGetRewardClicked()
            Glow { }
        }
        BarNote { visible: view.dialog.offer === ClanTournamentResult.NotYetStarted; picture: "calendar"; text: Texts.of("tournament_not_yet_started") }
        BarNote { visible: view.dialog.offer === ClanTournamentResult.Over; picture: "trophy"; text: Texts.of("tournament_finished") }
    }
}
