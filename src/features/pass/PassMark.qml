import QtQuick
import Brisundal.Kit
import Brisundal.Pass

/** The currency that a cell of a match carries. A moment after the cell is played it shows as gained, or as missed. */
Item {
    id: mark
    objectName: "passMark"

    property var cell ///< a CurrencyMark
    readonly property int score: cell?.rule?.score ?? -1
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
    Picture { visible: mark.score >= 0; name: mark.score > 0 ? "check" : "close"; size: 44; x: 26; y: 22; scale: mark.told }
}
