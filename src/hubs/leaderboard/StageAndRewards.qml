import QtQuick
import Brisundal.Kit
import Brisundal.Leaderboard
import Brisundal.Rewards

/** The podium: the prizes of the first three, and on each step who has won them. A prize by post bears its name. */
Item {
    id: podium

    property var stages: [] ///< by rank, like the records of a LeaderboardItem; the user 0 is nobody

    signal clicked(int userId)

    Repeater {
        model: podium.stages

        Item {
            id: stage
            required property var modelData
            required property int index
            readonly property int rank: modelData.rank
            readonly property var prizes: modelData.prizes
            readonly property int columns: prizes.length > 1 ? 2 : 1
            readonly property int rows: Math.ceil(prizes.length / columns)

            anchors { horizontalCenter: podium.horizontalCenter; horizontalCenterOffset: [0, -344, 344][index]; bottom: podium.bottom }
            width: 328
            height: 430 - 36 * index

            Rays { visible: stage.index === 0 && winner.visible; size: 420; anchors.centerIn: winner; z: -1 }
            Plate { anchors.fill: parent; ground: MedalGrounds.places[stage.rank - 1]; radius: 32 }
            Tappable {
                id: winner
                objectName: "winner" + (stage.index + 1)
                visible: stage.modelData.userId !== 0
                anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.top; bottomMargin: -6 }
                width: 170
                height: 170
                onClicked: podium.clicked(stage.modelData.userId)
                UserProfileItem { card: stage.modelData.card; size: 170; named: false }
            }
            Picture { name: "medal_" + stage.rank; size: 104; anchors { left: parent.left; leftMargin: -8 } y: -56 }
            NameText {
                visible: winner.visible
                x: 16
                y: 18
                width: parent.width - 32
                height: 68
                text: stage.modelData.card.name
                font.pixelSize: Theme.small
            }
            CentredGrid {
                id: cells
                readonly property int size: Math.min(stage.columns === 1 ? 150 : 104, 250 / stage.rows - 44)
                anchors { centerIn: parent; verticalCenterOffset: 34 }
                width: parent.width
                columns: stage.columns
                cellWidth: size + 40
                cellHeight: size + 44
                spacing: 4
                Repeater {
                    model: stage.prizes
                    Item {
                        required property var modelData
                        width: cells.cellWidth
                        height: cells.cellHeight
                        ResourceItem { card: parent.modelData; size: cells.size; labelled: !card.chest; anchors.horizontalCenter: parent.horizontalCenter }
                    }
                }
            }
        }
    }
}
