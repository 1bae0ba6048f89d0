import QtQuick
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Rewards
import Brisundal.Tournaments

/** How a solo game ended: the score runs up under the player's picture, and a new best is crowned. */
Rectangle {
    id: view
    objectName: "solo result"

    required property var dialog ///< a PhysicalTournamentResult
    readonly property bool decided: dialog.decided
    readonly property bool crowned: decided && dialog.newBest

    opacity: dialog.open ? 1 : 0
    Behavior on opacity { NumberAnimation { duration: Theme.quick } }
    gradient: Gradient {
        GradientStop { position: 0; color: Theme.special.edge }
        GradientStop { position: 1; color: Theme.bar.edge }
    }

    MouseArea { anchors.fill: parent }
    Column {
        anchors { centerIn: parent; verticalCenterOffset: -110 }
        width: 940
        spacing: 30

        Ribbon {
            anchors.horizontalCenter: parent.horizontalCenter
            z: 1
            width: 860
            text: Texts.of(view.dialog.gaveUp ? "pht_end_match_surrender" : view.crowned ? "pht_end_match_new_score" : "solo_your_score")
        }
        Item {
            width: parent.width
            height: 520
            Rays { anchors.centerIn: portrait; width: 1000; height: 1000; visible: view.crowned }
            UserProfileItem { id: portrait; card: view.dialog.me; size: 320; anchors.horizontalCenter: parent.horizontalCenter; y: 120 }
            Picture {
                name: "crown"
                size: 190
                y: -20
                anchors.horizontalCenter: parent.horizontalCenter
                scale: view.crowned ? 1 : 0
                Behavior on scale { NumberAnimation { duration: 500; easing { type: Easing.OutBack; overshoot: 4 } } }
            }
        }
        GameText {
            width: parent.width
            height: 260
            text: Texts.number(view.dialog.score)
            color: Theme.highlight
            font.pixelSize: 200
            style: Text.Outline
            styleColor: Theme.outline
        }
        GameText {
            visible: !view.dialog.gaveUp
            width: parent.width
            height: 90
            text: Texts.of("pht_end_match_highscore") + ": " + Texts.number(view.dialog.highScore)
            font.pixelSize: Theme.large
        }
        Row {
            anchors.horizontalCenter: parent.horizontalCenter
            spacing: 60
            scale: view.decided ? 1 : 0
            Behavior on scale { NumberAnimation { duration: Theme.calm; easing.type: Easing.OutBack } }
            Repeater {
                model: view.dialog.rewards
                ResourceItem { required property var modelData; card: modelData; amountPrefix: "+"; size: 180 }
            }
        }
    }
    Slot {
        place: "Result/Piggy"
        given: ({ result: view, origin: portrait })
        y: 360
    }
    Row {
        visible: view.decided
        anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 80 }
        spacing: 30
        GameButton { objectName: "leave"; width: 380; text: Texts.of("continue"); ground: Theme.neutral; onClicked: view.dialog.close() }
        EntranceButton { objectName: "replay"; width: 560; enabled: view.dialog.canReplay; entrance: view.dialog.entrance; onClicked: view.dialog.onClickReplay() }
    }
}
