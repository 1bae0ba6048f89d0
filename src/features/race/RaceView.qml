import QtQuick
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Rewards

/** The prizes on their clouds, the goal and the time, and below them the lanes. */
PageFrame {
    id: view

    property var race: dialog
    readonly property bool canClaim: race.canClaim

    objectName: "raceScreen"
    title: Texts.of("race_title")
    ground: Theme.neutral
    closeButton: true
    onCanClaimChanged: if (canClaim) confetti.burst()

    backdrop: RaceSky {
        wind: view.race.loading ? (Texts.rightToLeft ? -240 : 240) : 0
        Behavior on wind { NumberAnimation { duration: 1500 * view.race.flightTime; easing.type: Easing.OutSine } }
    }

    Item {
        anchors.fill: parent
        visible: !view.race.loading

        Row {
            id: prizes
            anchors.horizontalCenter: parent.horizontalCenter
            spacing: 50
            Repeater {
                model: [2, 1, 3]
                RacePrize { required property int modelData; place: modelData; card: view.race.prizes[place - 1] }
            }
        }
        Item {
            id: goal
            anchors { left: parent.left; right: parent.right; margins: Theme.gap; top: prizes.bottom; topMargin: 0 }
            height: 130
            CountDownLabel {
                visible: !view.race.over
                anchors { left: parent.left; verticalCenter: parent.verticalCenter }
                targetTime: view.race.endTime
                endedText: Texts.of("finish_game")
                textSize: Theme.normal
            }
            Ribbon {
                objectName: "raceOver"
                visible: view.race.over
                anchors { left: parent.left; verticalCenter: parent.verticalCenter }
                width: 620
                text: Texts.of("race_over")
            }
            Plate {
                anchors { right: parent.right; bottom: parent.bottom; bottomMargin: 16 }
                width: 360
                height: 100
                radius: Theme.radiusSmall
                depth: 8
                ground: Theme.paper
                Picture { name: "token_race"; size: 72; y: 10; anchors { right: parent.right; rightMargin: 16 } }
                GameText {
                    anchors { fill: parent; leftMargin: 16; rightMargin: 96; bottomMargin: 8 }
                    text: Texts.of("race_goal", view.race.winScore)
                    color: Theme.paper.text
                    wrapMode: Text.NoWrap
                }
            }
        }
        Image { // the finish line
            anchors { right: parent.right; rightMargin: 64; top: goal.bottom; topMargin: -11; bottom: lanes.bottom }
            width: 56
            source: "qrc:/assets/pictures/race_finish.svg"
            sourceSize: Qt.size(width, width)
            fillMode: Image.TileVertically
        }
        ScrollList {
            id: lanes
            anchors { left: parent.left; right: parent.right; top: goal.bottom; bottom: foot.top; bottomMargin: 40 }
            leftMargin: 0
            rightMargin: 0
            topMargin: 0
            bottomMargin: 0
            spacing: 0
            interactive: count > 5
            clip: interactive
            model: view.race.airplanes
            delegate: PlayerAirplane {
                required property var modelData
                required property int index
                width: lanes.width
                height: lanes.height / 5
                racer: modelData
                colour: index
                winScore: view.race.winScore
                flightTime: view.race.flightTime
                onCardClicked: view.dialog.showProfile(racer.userId)
            }
        }
        Item {
            id: foot
            anchors { left: parent.left; right: parent.right; bottom: parent.bottom; margins: Theme.margin }
            height: Theme.touch
            Plate {
                visible: !view.canClaim
                anchors.fill: parent
                ground: Theme.bar
                depth: 0
                GameText {
                    anchors { fill: parent; margins: 12; leftMargin: Theme.gap; rightMargin: Theme.gap }
                    text: Texts.of(view.race.prizeWaits ? "race_prize_waits" : view.race.over ? "race_next_time" : "race_how")
                    font.pixelSize: Theme.small
                }
            }
            GameButton {
                objectName: "claim"
                visible: view.canClaim
                anchors.fill: parent
                text: Texts.of("race_claim")
                ground: Theme.reward
                onClicked: view.dialog.onRewardButtonClick()
                Glow { }
            }
        }
    }
    Confetti { id: confetti; anchors.fill: parent }
    WaitingIndicator { visible: view.race.loading }
}
