import QtQuick
import Brisundal.Kit
import Brisundal.Pass

/** The currency that a cell of a match carries. A moment after the cell is chosen or played it shows as gained, or as missed. */
Item {
    id: mark
    objectName: "passMark"

    property var cell ///< a CurrencyMark
    readonly property int score: cell?.rule ? Math.max(cell.rule.score, cell.rule.preview) : -1
    property real told: score >= 0 ? 1 : 0

    width: 64
    height: 64
    Behavior on told {
        SequentialAnimation {
            PauseAnimation { duration: 250 }
            NumberAnimation { duration: Theme.calm; easing { type: Easing.OutBack; overshoot: 4 } }
        }
    }

    PassCurrency { size: 64; opacity: mark.score === 0 ? 1 - 0.5 * Math.min(1, mark.told) : 1 }
    Rectangle { // on a disc of its own, to stand out from the paper
        objectName: "passMarkSign"
        visible: mark.score >= 0
        x: 22
        y: 20
        width: 46
        height: 46
        radius: 23
        scale: mark.told
        color: mark.score > 0 ? Theme.outline : Theme.stop.low
        border { width: 3; color: Theme.outline }
        Picture { name: mark.score > 0 ? "check" : "close"; size: 36; anchors.centerIn: parent }
    }
}
