import QtQuick
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Leaderboard
import Brisundal.League
import Brisundal.Rewards
import Brisundal.Tournaments

/** The premier league: its ranking, the boosters of the day, and the way into the next game. */
Item {
    id: view

    required property var dialog ///< an OnlineLeaderboard

    readonly property bool boosted: dialog.cards.length > 0

    LeaderboardFrame {
        objectName: "league page"
        screen: view.dialog
        hideSound: ""
        aboveList: BoosterTrack {
            visible: view.boosted && today > 0
            width: parent.width
            days: view.dialog.days
            today: view.dialog.today
        }
        overList: [
            Rectangle {
                objectName: "league lock"
                visible: view.dialog.lock
                anchors.fill: parent
                color: Qt.alpha(Theme.shade, 0.88)
                MouseArea { anchors.fill: parent }
                Rays { size: 900; anchors.centerIn: lock }
                Picture { id: lock; name: "lock"; size: 260; anchors { centerIn: parent; verticalCenterOffset: -170 } }
                GameText {
                    anchors { top: lock.bottom; left: parent.left; right: parent.right; margins: Theme.margin }
                    height: 320
                    text: view.dialog.lock
                    verticalAlignment: Text.AlignTop
                }
            },
            BoosterPanel { league: view.dialog }
        ]

        GameButton {
            id: boosters
            objectName: "boosters"
            visible: view.boosted
            x: parent.width - width // in every language, see EntranceBar.qml
            width: 400
            height: parent.height
            leftPadding: mirrored ? 20 : 160
            rightPadding: mirrored ? 160 : 20
            text: Texts.of("booster")
            textSize: Theme.normal
            onClicked: view.dialog.choosing = !view.dialog.choosing
            BoosterBadge {
                multiplier: view.dialog.cards[view.dialog.chosen]?.multiplier ?? -1
                size: 136
                y: 14
                anchors { left: parent.left; leftMargin: 20 }
            }
        }
        EntranceButton {
            objectName: "enter"
            visible: view.dialog.offer === OnlineLeaderboard.Play
            x: boosters.visible ? 0 : (parent.width - width) / 2
            width: boosters.visible ? boosters.x - Theme.gap : 500
            height: parent.height
            entrance: view.dialog.entrance
            onClicked: view.dialog.newOnlineGame()
            Latecomer { }
        }
        BarNote {
            visible: view.dialog.offer === OnlineLeaderboard.NotYetStarted
            picture: "calendar"
            text: Texts.of("tournament_not_started")
        }
        BarNote {
            visible: view.dialog.offer === OnlineLeaderboard.LevelNeeded
            picture: "experience"
            text: Texts.of("league_play_to_join")
        }
        BarNote {
            visible: view.dialog.offer === OnlineLeaderboard.Over
            picture: "trophy"
            text: Texts.of("tournament_finished")
        }
        GameButton {
            objectName: "get rewards"
            visible: view.dialog.offer === OnlineLeaderboard.Prize
            anchors.horizontalCenter: parent.horizontalCenter
            width: 720
            height: parent.height
            ground: Theme.reward
            picture: "rewards"
            text: Texts.of("tournament_get_prize")
            onClicked: view.dialog.onBtnGetRewards()
            Glow { }
        }
    }
}
