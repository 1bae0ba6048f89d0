import QtQuick
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Menu

/** Something that the player works towards, and how far it is: for the home page's goals and its progress bar. */
Tappable {
    id: card

    property string picture
    property int progress
    property int count
    property int endInset ///< room beside the bar, for what the goal pays
    property alias ground: plate.ground
    property alias wrapMode: words.wrapMode
    readonly property bool done: progress >= count

    implicitWidth: 504
    implicitHeight: Theme.touch
    onPressed: Sound.play("Click")

    background: Plate {
        id: plate
        sunk: card.down ? 1 : 0
    }
    contentItem: Item {
        Picture {
            id: icon
            name: card.done ? "check" : card.picture
            size: 100
            y: 16 + plate.surfaceY
            anchors { left: parent.left; leftMargin: 16 }
        }
        GameText {
            id: words
            anchors { left: bar.left; right: bar.right }
            y: 8 + plate.surfaceY
            height: 68
            text: card.text
            color: plate.ground.text
            lineHeight: 0.75
            font.pixelSize: 34
        }
        FillBar {
            id: bar
            anchors { left: icon.right; leftMargin: 12; right: parent.right; rightMargin: 24 + card.endInset }
            y: 76 + plate.surfaceY
            height: 42
            ground: Theme.go
            fraction: card.progress / Math.max(1, card.count)
            text: card.done ? "" : Texts.outOf(card.progress, card.count)
        }
    }
}
