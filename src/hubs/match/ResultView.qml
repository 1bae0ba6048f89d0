import QtQuick
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Match
import Brisundal.Rewards

/** How a match ended: the scores race, the winner is crowned, then come the rewards. A loss finds kind words. */
Item {
    id: view

    required property var dialog ///< a MatchResult

    readonly property bool decided: dialog.stage !== MatchResult.Scores
    readonly property bool rewarding: dialog.stage === MatchResult.Rewards
    readonly property bool won: dialog.result === MatchResult.Win
    readonly property bool lost: dialog.result === MatchResult.Lose

    opacity: dialog.open ? 1 : 0
    Behavior on opacity { NumberAnimation { duration: Theme.quick } }
    onDecidedChanged: if (decided && won) confetti.item.burst()

    Rectangle {
        anchors.fill: parent
        gradient: Gradient {
            GradientStop { position: 0; color: "#f0120a40" }
            GradientStop { position: 0.45; color: view.lost ? "#f01c2f78" : "#f04a1fa8" }
            GradientStop { position: 1; color: "#f0120a40" }
        }
    }
    MouseArea {
        objectName: "continue"
        anchors.fill: parent
        enabled: !view.rewarding
        onPressed: Sound.play("Click")
        onClicked: view.dialog.onClickContinue()
    }

    // ---- how it went
    Picture {
        name: "rays"
        size: 1300
        anchors.centerIn: mascot
        opacity: view.decided && !view.lost ? 0.8 : 0
        Behavior on opacity { NumberAnimation { duration: Theme.calm } }
        RotationAnimator on rotation { running: view.decided && view.won; from: 0; to: 120; duration: 30000; easing.type: Easing.OutSine }
    }
    Picture {
        id: mascot
        name: view.won ? "victory" : view.lost ? "defeat" : "duel"
        size: Math.min(560, view.height * 0.235)
        anchors.horizontalCenter: parent.horizontalCenter
        y: view.decided ? view.height * 0.04 : -size
        Behavior on y { NumberAnimation { duration: 600; easing.type: Easing.OutBounce } }
    }
    Ribbon {
        id: title
        text: Texts.of(view.won ? "result_win" : view.lost ? "result_lose" : "result_draw")
        anchors.horizontalCenter: parent.horizontalCenter
        y: view.height * 0.045 + mascot.size
        scale: view.decided ? 1.25 : 0
        Behavior on scale { NumberAnimation { duration: Theme.calm; easing.type: Easing.OutBack } }
    }

    // ---- the two players, in their places of the header
    component Side: Item {
        id: side

        property var card
        property int score
        property bool winner
        property bool expired
        property Ground ground

        width: 470
        height: parent.height
        scale: !view.decided || view.dialog.result === MatchResult.Draw ? 1 : winner ? 1.06 : 0.88
        Behavior on scale { NumberAnimation { duration: Theme.calm; easing.type: Easing.OutBack } }

        Picture {
            name: "laurel"
            size: 350
            anchors { horizontalCenter: parent.horizontalCenter; verticalCenter: portrait.verticalCenter; verticalCenterOffset: 4 }
            scale: side.winner && view.decided ? 1 : 0
            Behavior on scale { NumberAnimation { duration: 500; easing.type: Easing.OutBack } }
        }
        UserProfileItem {
            id: portrait
            card: side.card
            size: 190
            named: false
            anchors.horizontalCenter: parent.horizontalCenter
            y: 70
        }
        GameText {
            anchors { bottom: plate.top; bottomMargin: 10; horizontalCenter: parent.horizontalCenter }
            width: parent.width - 60
            height: 60
            text: side.card.name
            wrapMode: Text.NoWrap
        }
        Plate {
            id: plate
            anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom }
            width: 340
            height: 140
            ground: side.expired ? Theme.stop : side.ground
            GameText {
                anchors { fill: parent; margins: 8; bottomMargin: 8 + parent.depth }
                text: Texts.number(side.score)
                font.pixelSize: Theme.giant
                wrapMode: Text.NoWrap
                style: Text.Outline
                styleColor: Theme.outline
            }
            Picture {
                visible: side.expired
                name: "clock"
                size: 100
                anchors { horizontalCenter: parent.right; verticalCenter: parent.top }
            }
        }
    }
    Item {
        id: players
        anchors { left: parent.left; right: parent.right; top: title.bottom; topMargin: 30 }
        height: 530
        LayoutMirroring.enabled: false
        LayoutMirroring.childrenInherit: true

        Side {
            x: 50
            card: view.dialog.me
            score: view.dialog.score
            winner: view.won
            expired: view.dialog.expired === MatchResult.Me
            ground: Theme.neutral
        }
        Side {
            x: parent.width - width - 50
            card: view.dialog.opponent
            score: view.dialog.opponentScore
            winner: view.lost
            expired: view.dialog.expired === MatchResult.Opponent
            ground: Theme.special
        }
    }

    // ---- what it earned, and the ways on
    Plate {
        readonly property int count: view.dialog.rewards.length
        ground: Theme.bar
        anchors { horizontalCenter: parent.horizontalCenter; top: players.bottom; topMargin: Math.max(30, (buttons.y - players.y - players.height - height) / 2) }
        width: 940
        height: 290
        radius: 60
        scale: view.rewarding ? 1 : 0
        Behavior on scale { NumberAnimation { duration: Theme.calm; easing.type: Easing.OutBack } }

        Repeater {
            model: view.dialog.rewards
            ResourceItem {
                id: reward
                required property int index
                required property var modelData
                readonly property real room: Math.min(280, (parent.width - 60) / parent.count)
                card: modelData
                size: 160
                textSize: 62
                textColor: Theme.highlight
                amountPrefix: "+"
                x: parent.width / 2 + (index - (parent.count - 1) / 2) * room - size / 2
                y: 26
                scale: 0
                visible: scale > 0
                SequentialAnimation {
                    running: view.rewarding
                    PauseAnimation { duration: 300 + reward.index * 250 }
                    ScriptAction { script: Sound.play("GetReward") }
                    ParallelAnimation {
                        NumberAnimation { target: reward; property: "scale"; to: 1; duration: Theme.calm; easing { type: Easing.OutBack; overshoot: 2.6 } }
                        NumberAnimation { target: reward; property: "amount"; from: 0; to: reward.card.amount; duration: 700; easing.type: Easing.OutCubic }
                    }
                }
            }
        }
        GameText { // no reward, but kind words
            visible: parent.count === 0
            anchors { fill: parent; margins: 50 }
            text: Texts.of(view.won ? "congrates" : "result_consolation")
            font.pixelSize: Theme.large
        }
    }
    Row {
        id: buttons
        anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: view.height * 0.04 }
        height: 180
        spacing: 30
        scale: view.rewarding ? 1 : 0
        enabled: view.rewarding
        Behavior on scale { NumberAnimation { duration: Theme.calm; easing.type: Easing.OutBack } }

        GameButton {
            objectName: "home"
            visible: view.dialog.button !== "home"
            width: 180
            height: 180
            picture: "home"
            onClicked: view.dialog.close()
        }
        GameButton {
            objectName: view.dialog.button
            width: 640
            height: 180
            ground: Theme.go
            textSize: Theme.huge
            picture: view.dialog.button === "rematch" ? "dice" : view.dialog.button === "home" ? "home" : ""
            text: Texts.of(view.dialog.button)
            onClicked: view.dialog.onClickCollect()
        }
    }
    GameText { // a tap anywhere does it
        visible: view.decided && !view.rewarding
        anchors.centerIn: buttons
        text: Texts.of("continue")
        color: Theme.textSoft
        font.pixelSize: Theme.huge
    }
    Loader {
        id: confetti
        active: view.won
        anchors.fill: parent
        sourceComponent: Confetti { }
    }
}
