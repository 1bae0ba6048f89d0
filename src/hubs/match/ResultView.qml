import QtQuick
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Match
import Brisundal.Rewards

/** How a match ended: the scores race, the winner is crowned, then come the rewards. A loss finds kind words. */
Item {
    id: view

    required property var dialog ///< a MatchResult
    // For a kind of match that adds to it
    readonly property alias continueButton: continueButton
    readonly property alias mainButton: mainButton
    readonly property alias mySide: mySide
    readonly property alias opponentSide: opponentSide
    readonly property alias extras: extras
    property Component otherButton: null ///< beside the main one, as wide as that; "Home" is then only a picture

    readonly property bool decided: dialog.stage !== MatchResult.Scores
    readonly property bool rewarding: dialog.stage === MatchResult.Rewards
    readonly property bool won: dialog.result === MatchResult.Win
    readonly property bool lost: dialog.result === MatchResult.Lose || gaveUp
    readonly property bool gaveUp: dialog.result === MatchResult.GiveUp
    readonly property bool again: dialog.button === "rematch" ///< another match is offered
    readonly property int coming: dialog.leavingCosts ? 2000 : 1150 ///< ms until what costs something takes taps

    // What is shown shares the room above the buttons: the mascot is large until the rewards need their part of it
    property real earning: rewarding ? 1 : 0
    readonly property real spare: buttons.y - mascot.height - title.height - players.height - 30 - earning * earned.height
    Behavior on earning { NumberAnimation { duration: Theme.calm; easing.type: Easing.InOutCubic } }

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
    BackArea { // the key leaves no sooner than the button
        dialog: view.dialog
        visible: view.dialog.leavingCosts && (!view.rewarding || leaving.visible)
        onBack: view.dialog.onClickContinue()
    }
    MouseArea { // a tap anywhere continues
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
    Loader { // behind all that is read
        id: confetti
        active: view.won
        anchors.fill: parent
        sourceComponent: Confetti { }
    }
    Picture {
        id: mascot
        property real away: view.decided ? 0 : 1
        name: view.won ? "victory" : view.lost ? "defeat" : "duel"
        size: view.height * 0.34
        height: size * (1 - 0.3 * view.earning)
        sourceSize: Qt.size(size, size)
        anchors.horizontalCenter: parent.horizontalCenter
        y: title.y - height - 10 - away * title.y
        Behavior on away { NumberAnimation { duration: 600; easing.type: Easing.OutBounce } }
    }
    Ribbon {
        id: title
        text: Texts.of(view.won ? "result_win" : view.gaveUp ? "surrender" : view.lost ? "result_lose" : "result_draw")
        anchors.horizontalCenter: parent.horizontalCenter
        y: view.spare * (0.55 - 0.15 * view.earning) + mascot.height
        scale: view.decided ? 1.25 : 0
        Behavior on scale { NumberAnimation { duration: Theme.calm; easing.type: Easing.OutBack } }
    }

    // ---- the two players, in their places of the header
    Item {
        id: players
        anchors { left: parent.left; right: parent.right; top: title.bottom; topMargin: 30 }
        height: 530
        LayoutMirroring.enabled: false
        LayoutMirroring.childrenInherit: true

        ResultSide {
            id: mySide
            x: 50
            card: view.dialog.me
            score: view.dialog.score
            winner: view.decided && view.won
            loser: view.decided && view.lost
            expired: view.dialog.expired === MatchResult.Me
            ground: Theme.neutral
            booster: view.dialog.booster
            boosting: view.dialog.stage >= MatchResult.Booster
        }
        ResultSide {
            id: opponentSide
            x: parent.width - width - 50
            card: view.dialog.opponent
            score: view.dialog.opponentScore
            winner: view.decided && view.lost && !view.gaveUp
            loser: view.decided && view.won
            expired: view.dialog.expired === MatchResult.Opponent
            ground: Theme.special
            MouseArea {
                objectName: "resultOpponent"
                anchors { fill: parent; bottomMargin: 150 }
                enabled: view.dialog.stage === MatchResult.Rewards // until then every tap leads on
                onClicked: view.dialog.onClickedAvatar()
            }
        }
    }

    Slot { // the piggy looks in from the side once it is `decided`, and gets its gems from the `origin`
        place: "Result/Piggy"
        given: ({ result: view, origin: mySide })
        y: Math.max(Theme.margin, title.y - height - 40)
    }

    Slot { // the battle pass does the same from the other side
        place: "Result/Pass"
        given: ({ result: view, origin: mySide })
        x: parent.width - width
        y: Math.max(Theme.margin, title.y - height - 40)
    }

    // ---- what it earned, and the ways on
    Plate {
        id: earned
        readonly property int count: view.dialog.rewards.length
        readonly property real cellsWidth: width - (extras.shown ? extras.width + 20 : 0)
        readonly property int lines: cellsWidth < count * 130 ? 2 : 1
        readonly property int columns: Math.max(1, Math.ceil(count / lines))
        readonly property real cellWidth: Math.min(280, (cellsWidth - 40) / columns)
        readonly property real cellHeight: (height - Theme.depth - 30) / lines
        property var flying: [] ///< pictures of what the last chest held
        property bool counted: false ///< all cells are there, as a chest was opened

        /** The middle of a cell. */
        function place(index: real): point {
            const line = index < columns ? 0 : 1
            const inLine = Math.min(columns, count - line * columns)
            const along = cellsWidth / 2 + (index - line * columns - (inLine - 1) / 2) * cellWidth
            return Qt.point(LayoutMirroring.enabled ? width - along : along, 15 + (line + 0.5) * cellHeight)
        }

        ground: Theme.bar
        anchors { horizontalCenter: parent.horizontalCenter; top: players.bottom; topMargin: view.spare * 0.3 }
        width: 1000
        height: Math.max(extras.shown || lines > 1 ? 350 : 0, Math.min(400, view.height * 0.16))
        radius: 60
        scale: view.earning

        Repeater {
            model: view.dialog.rewards
            ResourceItem {
                id: reward
                required property int index
                required property var modelData
                readonly property point place: earned.place(index)
                card: modelData
                size: Math.min(earned.cellWidth * 0.7, earned.cellHeight * 0.58)
                textSize: Math.min(62, size * 0.45)
                textColor: Theme.highlight
                amountPrefix: "+"
                x: place.x - width / 2
                y: place.y - height / 2
                scale: earned.counted ? 1 : 0
                visible: scale > 0
                SequentialAnimation {
                    running: view.rewarding && view.dialog.open && !earned.counted
                    PauseAnimation { duration: 300 + reward.index * 250 }
                    ScriptAction { script: Sound.play("GetReward") }
                    ParallelAnimation {
                        NumberAnimation { target: reward; property: "scale"; to: 1; duration: Theme.calm; easing { type: Easing.OutBack; overshoot: 2.6 } }
                        NumberAnimation { target: reward; property: "amount"; from: 0; to: reward.card.amount; duration: 700; easing.type: Easing.OutCubic }
                    }
                }
            }
        }
        Slot {
            id: extras
            place: "Result/Extras"
            given: ({ result: view.dialog })
            anchors { right: parent.right; rightMargin: 30 }
            y: (parent.height - Theme.depth - height) / 2
        }
        Repeater {
            model: earned.flying
            Picture {
                required property string modelData
                property real way: 0
                readonly property int cell: view.dialog.rewards.findIndex((card) => card.picture === modelData)
                readonly property point goal: earned.place(cell < 0 ? earned.count - 0.5 : cell)
                objectName: "flying"
                name: modelData
                size: 150
                visible: way < 1
                x: (1 - way) * (extras.x + extras.width / 2) + way * goal.x - size / 2
                y: (1 - way) * 60 + way * (goal.y - size / 2) - 220 * Math.sin(way * Math.PI)
                NumberAnimation on way { to: 1; duration: 500; easing.type: Easing.InOutSine; onFinished: Sound.play("GetReward") }
            }
        }
        Connections {
            target: view.dialog
            ignoreUnknownSignals: true
            function onChestContentsFly(pictures) {
                earned.counted = true
                earned.flying = [] // or what holds the same as the last one wouldn't fly
                earned.flying = Array.from(pictures)
            }
        }
        GameText { // no reward, but kind words
            visible: parent.count === 0
            anchors { left: parent.left; leftMargin: 50 }
            y: 50
            width: earned.cellsWidth - 100
            height: parent.height - 100
            text: Texts.of(view.won ? "congrates" : view.dialog.consolation)
            font.pixelSize: Theme.large
        }
    }
    Row {
        id: buttons
        LayoutMirroring.enabled: false // "Home" stands where "Play" was, in every language: a finger that taps on pays nothing
        anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: view.height * 0.04 }
        height: 180
        spacing: 30
        scale: view.rewarding ? 1 : 0
        visible: view.rewarding
        Behavior on scale { NumberAnimation { duration: Theme.calm; easing.type: Easing.OutBack } }

        PriceButton {
            id: paid
            objectName: "rematch"
            visible: price > 0
            width: 500
            height: 180
            textSize: Theme.huge
            text: Texts.of("rematch")
            currency: view.dialog.currency || "gem"
            price: view.dialog.price ?? 0
            onClicked: view.dialog.onClickCollect()
            Latecomer { duration: view.coming }
        }
        GameButton {
            id: mainButton
            objectName: view.dialog.button
            visible: !paid.visible
            width: view.otherButton ? 395 : view.again ? 500 : 820
            height: 180
            ground: Theme.go
            textSize: Theme.huge
            picture: view.again ? "dice" : view.dialog.button === "home" ? "home" : ""
            text: Texts.of(view.dialog.button)
            onClicked: view.dialog.onClickCollect()
            weighty: view.again
            Latecomer { duration: view.coming; awaited: !view.again }
        }
        Loader { sourceComponent: view.otherButton }
        GameButton {
            objectName: "home"
            visible: view.again // else the main button leads there
            width: view.otherButton ? 180 : 500
            height: 180
            textSize: Theme.huge
            picture: view.dialog.wayBack === "home" ? "home" : ""
            text: view.otherButton ? "" : Texts.of(view.dialog.wayBack)
            onClicked: view.dialog.close()
            weighty: view.dialog.leavingCosts
            Latecomer { id: leaving; duration: view.coming; awaited: !view.dialog.leavingCosts }
        }
    }
    GameButton {
        id: continueButton
        LayoutMirroring.enabled: false
        objectName: "continue"
        visible: view.dialog.stage === MatchResult.Winner
        anchors { centerIn: buttons; horizontalCenterOffset: view.again ? 265 : 0 }
        width: view.again ? 500 : 820
        height: 180
        ground: Theme.go
        textSize: Theme.huge
        text: Texts.of("continue")
        awaited: true
        onClicked: view.dialog.onClickContinue()
    }
}
