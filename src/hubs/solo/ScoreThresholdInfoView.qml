import QtQuick
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Rewards

/** The score to reach, over the prizes that it wins. */
DialogFrame {
    id: view
    objectName: "targetInfo"

    property int totalScore: dialog.totalScore
    property var rewards: dialog.rewards

    title: Texts.of("prize_score")

    Item {
        width: parent.width
        height: 340
        Rays { anchors.centerIn: parent; size: 520; opacity: 0.7 }
        Picture { name: "target"; size: 340; anchors.centerIn: parent }
        Rectangle {
            anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: -16 }
            width: 300
            height: 120
            radius: height / 2
            color: Theme.outline
            border { width: 5; color: Theme.highlight }
            GameText { anchors { fill: parent; margins: 8 } text: Texts.number(view.totalScore); color: Theme.highlight; font.pixelSize: 84; wrapMode: Text.NoWrap }
        }
    }
    GameText { width: parent.width; height: 130; text: Texts.of("score_threshold_info_description", view.totalScore) }
    Row {
        anchors.horizontalCenter: parent.horizontalCenter
        spacing: 60
        Repeater {
            model: view.rewards
            ResourceItem { required property var modelData; card: modelData; size: Math.min(200, 880 / view.rewards.length - 60) }
        }
    }
    GameButton { objectName: "ok"; width: 420; anchors.horizontalCenter: parent.horizontalCenter; text: Texts.of("ok"); ground: Theme.go; onClicked: view.dialog.close() }
}
