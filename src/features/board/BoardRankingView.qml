import QtQuick
import Brisundal.Board
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Leaderboard

/** The players of a match that is over, and what they have won. */
DialogFrame {
    id: view

    objectName: "board ranking"
    title: Texts.of("board_results")
    bodyWidth: 1010
    ground: BoardLooks.jungle

    Item {
        width: parent.width
        height: 240

        Rays { anchors.centerIn: parent; size: 420; opacity: 0.3 }
        Picture { anchors.centerIn: parent; name: "board_box"; size: 300 }
    }

    ScrollList {
        id: list
        x: -20
        width: parent.width + 40
        height: Math.min(5.4, count) * (148 + spacing)
        model: view.dialog.rows
        delegate: LeaderboardItem {
            required property var modelData

            width: list.rowWidth
            height: 148
            record: modelData
            rank: modelData.rank
            onPressed: Sound.play("Click")
            onClicked: view.dialog.onClickAvatar(modelData.userId)
        }
    }

    GameButton {
        objectName: "collect"
        anchors.horizontalCenter: parent.horizontalCenter
        width: 600
        text: Texts.of(view.dialog.canEarnReward ? "new_tutorial_db_reward_gained" : "new_tutorial_db_fine")
        ground: view.dialog.canEarnReward ? Theme.reward : Theme.neutral
        onClicked: view.dialog.getRewards()
    }
}
