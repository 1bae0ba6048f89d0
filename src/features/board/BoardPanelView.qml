import QtQuick
import Brisundal.Board
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Rewards

/** The lid of the game's box: how long it runs, what the first ranks win, and the way in. */
DialogFrame {
    id: view

    objectName: "board panel"
    title: Texts.of("snake_and_ladder")
    closeButton: true
    bodyWidth: 960
    ground: BoardLooks.jungle

    Item {
        width: parent.width
        height: 500

        Rays { anchors.centerIn: box; size: 640; opacity: 0.3 }
        Picture { name: "board_jungle"; size: 330; x: -30; y: 120 }
        Picture { name: "board_jungle"; size: 330; x: parent.width - 300; y: 120; mirror: true }
        Picture { id: box; name: "board_box"; size: 480; y: -30; anchors.horizontalCenter: parent.horizontalCenter }

        CountDownLabel {
            anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: -16 }
            targetTime: view.dialog.endTime
            label: "to_end"
            endedText: Texts.of("snake_and_ladder_end_tournament")
            onFinished: view.dialog.timeIsUp()
        }
    }

    Column {
        width: parent.width
        spacing: 20

        Repeater {
            model: view.dialog.prizes

            Plate {
                id: card

                required property int index
                required property var modelData

                width: parent.width
                height: 168
                radius: 36
                depth: 8
                ground: index === 0 ? BoardLooks.wood : BoardLooks.thicket

                Picture { id: cup; name: "cup_" + (card.index + 1); size: 136; anchors { left: parent.left; leftMargin: 16 } y: 12 }

                GameText {
                    anchors { left: cup.right; right: shelf.left; margins: 12 }
                    height: 160
                    text: Texts.of("snake_and_ladder_rank_label", Texts.of((card.index + 1) + "st"))
                    color: card.ground.text
                    horizontalAlignment: Text.AlignLeft
                }

                Row {
                    id: shelf
                    anchors { right: parent.right; rightMargin: 32 }
                    y: 8
                    spacing: 20

                    Repeater {
                        model: card.modelData

                        ResourceItem {
                            required property var modelData

                            card: modelData
                            size: modelData.amount ? 100 : 140
                            textSize: Theme.small
                            backed: true
                            labelled: modelData.amount > 0
                        }
                    }

                    GameText {
                        visible: card.modelData.length === 0
                        height: 144
                        text: Texts.of("board_no_prize")
                        color: card.ground.text
                        font.pixelSize: Theme.small
                    }
                }
            }
        }
    }

    Row {
        anchors.horizontalCenter: parent.horizontalCenter
        spacing: Theme.margin

        TokenCounter { anchors.verticalCenter: parent.verticalCenter }
        GameButton { objectName: "play"; width: 480; text: Texts.of("play"); ground: Theme.reward; onClicked: view.dialog.handleClick() }
    }
}
