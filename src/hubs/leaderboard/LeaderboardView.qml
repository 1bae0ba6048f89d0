import QtQuick
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Leaderboard

/** A tournament's ranking, and below it what there is to do: play, go on, wait, or fetch the prize. */
Item {
    id: view

    required property var dialog ///< a BaseLeaderboard

    readonly property int offer: dialog.offer

    component Wide: GameButton {
        anchors.horizontalCenter: parent.horizontalCenter
        width: 720
        height: parent.height
    }

    LeaderboardFrame {
        objectName: "leaderboard"
        screen: view.dialog

        EntranceBar { visible: view.offer === BaseLeaderboard.Play; screen: view.dialog; onClicked: view.dialog.onClickPlay() }
        Wide {
            objectName: "go on"
            visible: view.offer === BaseLeaderboard.Continue
            ground: Theme.go
            picture: "dice"
            text: Texts.of("continue")
            onClicked: view.dialog.onContinueClicked()
        }
        Wide {
            objectName: "get rewards"
            visible: view.offer === BaseLeaderboard.Prize
            ground: Theme.reward
            picture: "rewards"
            text: Texts.of("tournament_get_prize")
            onClicked: view.dialog.onButtonGetRewards()
            Glow { }
        }
        BarNote { visible: view.offer === BaseLeaderboard.NotYetStarted; picture: "calendar"; text: Texts.of("tournament_not_started") }
        BarNote { visible: view.offer === BaseLeaderboard.Processing; picture: "waiting"; text: Texts.of("tournament_processing") }
        BarNote { visible: view.offer === BaseLeaderboard.Over; picture: "trophy"; text: Texts.of("tournament_finished") }
    }
}
