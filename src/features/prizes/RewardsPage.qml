import QtQuick
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Prizes

/** The Rewards tab: the player's chests, what waits to be collected, and what other features put there. */
Flickable {
    id: page
    objectName: "rewardsPage"

    property alias rows: rows.model
    property var chestCounts ///< a sample's, in place of the player's

    contentHeight: column.height + 2 * Theme.margin
    flickableDirection: Flickable.VerticalFlick
    clip: true

    ChestShelf { id: chests }
    PendingRewardList { id: pending }

    Column {
        id: column
        x: 36
        y: Theme.gap
        width: page.width - 2 * x
        spacing: 36

        Row {
            spacing: 30
            Repeater {
                model: [UserResourceManager.silverChest, UserResourceManager.goldChest, UserResourceManager.rubyChest]
                ChestItem {
                    required property int index
                    required property var modelData
                    width: (column.width - 60) / 3
                    kind: ["silver", "gold", "ruby"][index]
                    count: page.chestCounts?.[index] ?? modelData.amount
                    onClicked: chests.showInfo(index + 1)
                    onOpenAll: chests.openAll(index + 1)
                }
            }
        }
        Ribbon { text: Texts.of("pending_rewards_title"); anchors.horizontalCenter: parent.horizontalCenter }
        Repeater {
            id: rows
            model: pending.rows
            UserRewardItem {
                required property var modelData
                width: column.width
                reward: modelData
                onCollected: pending.collect(reward.id)
            }
        }
        Plate {
            objectName: "noReward"
            visible: rows.count === 0
            width: parent.width
            height: 320

            Picture {
                id: nothing
                name: "empty_rewards"
                size: 280
                anchors { left: parent.left; leftMargin: Theme.gap; top: parent.top; topMargin: 14 }
            }
            GameText {
                anchors { left: nothing.right; right: parent.right; top: parent.top; bottom: parent.bottom; margins: 36 }
                text: Texts.of("no_pending_reward")
                color: Theme.textSoft
            }
        }
        Slot { place: "Rewards/Machines"; anchors.horizontalCenter: parent.horizontalCenter }
        Slot { place: "Rewards/Links"; columns: 1; anchors.horizontalCenter: parent.horizontalCenter }
    }
}
