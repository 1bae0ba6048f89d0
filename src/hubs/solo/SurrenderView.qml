import QtQuick
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Rewards

/** The question before giving up. With a target it shows the prize, marked green if that is reached and red if not. */
DialogFrame {
    id: view
    objectName: "surrender"

    property int scoreThreshold: dialog.scoreThreshold
    property int userScore: dialog.userScore
    property bool freeGame: dialog.freeGame
    property var rewards: dialog.rewards
    readonly property bool hasThreshold: scoreThreshold > 0
    readonly property bool reached: userScore >= scoreThreshold

    title: Texts.of("surrender_title")

    Item {
        width: parent.width
        height: 270
        Picture { visible: !prize.active; name: view.hasThreshold ? "target" : "white_flag"; size: 250; anchors.centerIn: parent }
        Rays { z: -1; size: 480; turning: false; anchors.centerIn: parent }
        Loader {
            id: prize
            active: view.hasThreshold && view.rewards.length > 0
            anchors.centerIn: parent
            sourceComponent: ResourceItem { card: view.rewards[0]; size: 200 }
        }
        Plate {
            visible: view.hasThreshold
            anchors { horizontalCenter: parent.horizontalCenter; horizontalCenterOffset: 140 }
            width: 104
            height: 108
            radius: 52
            depth: 6
            ground: view.reached ? Theme.paper : Theme.stop // the tick is green itself
            Picture { name: view.reached ? "check" : "close"; size: 70; anchors { centerIn: parent; verticalCenterOffset: -3 } }
        }
    }
    GameProgress { visible: view.hasThreshold; width: parent.width; value: view.userScore; total: view.scoreThreshold; text: ""; height: 44; ground: view.reached ? Theme.reward : Theme.go }
    GameText {
        width: parent.width
        height: 80
        color: Theme.highlight
        text: !view.hasThreshold ? Texts.of("surrender_info_no_threshold_description")
            : view.reached ? Texts.of("surrender_info_reach_description", view.userScore)
            : Texts.of("surrender_info_not_reach_description", view.userScore, view.scoreThreshold)
    }
    GameText { width: parent.width; height: 150; text: Texts.of(view.freeGame ? "surrender_free_game_threshold_description" : "surrender_threshold_description") }
    Row {
        id: answers
        spacing: Theme.gap
        readonly property real each: (parent.width - spacing) / 2
        GameButton { objectName: "continue"; width: answers.each; text: Texts.of("continue"); ground: Theme.go; onClicked: view.dialog.close() }
        GameButton { objectName: "give_up"; weighty: true; width: answers.each; text: Texts.of("give_up"); ground: Theme.stop; onClicked: view.dialog.onSurrender() }
    }
}
