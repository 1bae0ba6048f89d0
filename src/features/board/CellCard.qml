import QtQuick
import Brisundal.Board
import Brisundal.Data
import Brisundal.Kit

/** What stands on a cell, above the snakes and ladders: its number, its points or its prize, or the flag of who took them. */
Item {
    id: card

    property int number
    property var cell ///< its `kind`, `score` and `reward`
    property int owner: -1 ///< a slot
    readonly property bool taken: owner >= 0
    readonly property string amount: !taken && cell.reward?.amount > 0 ? Texts.number(cell.reward.amount) : ""
    readonly property string points: taken || cell.kind === "snake" || !cell.score ? ""
        : Texts.digits((cell.score > 0 ? "\u200e+" : "\u200e") + cell.score)

    height: width

    component Digits: GameText {
        fontSizeMode: Text.FixedSize
        wrapMode: Text.NoWrap
        style: Text.Outline
    }

    Loader { // on most cells there is nothing
        anchors.fill: parent
        active: card.taken || !["none", "snake"].includes(card.cell.kind)
        sourceComponent: Item {
            Picture {
                anchors { centerIn: parent; horizontalCenterOffset: card.width * 0.04; verticalCenterOffset: -card.width * 0.03 }
                size: card.width * 0.6
                name: card.taken ? BoardDesign.userInfo(card.owner).mark : card.cell.kind === "score" ? "star"
                    : card.cell.kind === "final" && !card.cell.reward ? "board_finish" : ""
            }

            PrizeIcon {
                anchors { centerIn: parent; horizontalCenterOffset: card.width * 0.04; verticalCenterOffset: -card.width * 0.03 }
                size: card.width * 0.64
                prize: card.taken ? undefined : card.cell.reward
            }

            Digits { // the last cell has a prize and points
                visible: card.points
                anchors { right: parent.right; rightMargin: card.width * 0.08; top: parent.top; topMargin: card.width * 0.38 }
                text: card.amount
                styleColor: Theme.outline
                font.pixelSize: card.width * 0.21
            }

            Rectangle {
                visible: worth.text
                anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: card.width * 0.05 }
                width: worth.width + height * 0.7
                height: card.width * 0.27
                radius: height / 2
                color: Theme.outline

                Digits {
                    id: worth
                    anchors.centerIn: parent
                    text: card.points || card.amount
                    color: !card.points ? Theme.text : card.cell.kind === "ladder" ? Theme.good : Theme.highlight
                    style: Text.Normal
                    font.pixelSize: card.width * 0.21
                }
            }
        }
    }

    Digits {
        x: card.width * 0.08
        y: card.width * 0.005
        text: Texts.digits(card.number)
        color: "#4a3566"
        styleColor: "#fffaf0"
        font.pixelSize: card.width * 0.2
    }
}
