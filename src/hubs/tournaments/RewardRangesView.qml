import QtQuick
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Rewards

/** The prizes of whole ranges of ranks. */
DialogFrame {
    id: view
    objectName: "rewardRanges"

    property var ranges: dialog.ranges
    property string info: dialog.info

    title: Texts.of("rewards")
    closeButton: true

    ScrollList {
        id: list
        width: parent.width
        height: Math.min(view.ranges.length, 4.5) * (220 + spacing)
        leftMargin: 6
        rightMargin: 6
        model: view.ranges
        delegate: Plate {
            id: range
            required property var modelData
            width: list.rowWidth
            height: 220

            GameText {
                anchors { left: parent.left; right: cells.left; top: parent.top; bottom: parent.bottom; margins: Theme.gap }
                text: range.modelData.title
                color: Theme.highlight
            }
            Row {
                id: cells
                anchors { right: parent.right; rightMargin: 40; top: parent.top; topMargin: 22 }
                spacing: 36
                Repeater {
                    model: range.modelData.rewards
                    ResourceItem { required property var modelData; card: modelData; size: range.modelData.rewards.length > 3 ? 84 : 120 }
                }
            }
        }
    }
    GameText { visible: text; width: parent.width; text: view.info; font.pixelSize: Theme.small; fontSizeMode: Text.FixedSize }
    GameButton { width: parent.width; text: Texts.of("spend_coins"); picture: "cart"; textSize: Theme.normal; onClicked: Routes.open("Studio/Shop") }
}
