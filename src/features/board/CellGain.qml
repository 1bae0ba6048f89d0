import QtQuick
import Brisundal.Board
import Brisundal.Data
import Brisundal.Kit

/** What a cell has done to the player rises from it: a prize, points, or a snake's bite. */
Item {
    id: gain

    property real cellSize
    property var cell: ({ kind: "none", score: 0 })
    property real risen: 0
    readonly property bool bites: cell.kind === "snake"

    function play(what: var, place: point) {
        cell = what
        x = place.x
        y = place.y
        rising.restart()
    }

    visible: rising.running

    NumberAnimation { id: rising; target: gain; property: "risen"; from: 0; to: 1; duration: 1100; easing.type: Easing.OutCubic }

    Picture {
        anchors.centerIn: parent
        name: "rays"
        size: gain.cellSize * 2.6
        visible: !gain.bites
        scale: 0.3 + gain.risen
        rotation: 60 * gain.risen
        opacity: 1 - gain.risen
    }

    Repeater { // the jaws snap shut
        model: 2

        Picture {
            required property int index

            name: "board_fangs"
            size: gain.cellSize * 1.3
            visible: gain.bites
            x: -size / 2
            y: -size / 2 + (index ? 1 : -1) * size * (0.2 + 0.5 * Math.max(0, 1 - gain.risen * 2.5))
            rotation: index * 180
            opacity: Math.min(1, 5 * (1 - gain.risen))
        }
    }

    Row {
        x: -width / 2
        y: -height / 2 - gain.cellSize * (0.3 + gain.risen)
        scale: 0.6 + 0.7 * gain.risen
        opacity: Math.min(1, 14 * (1 - gain.risen))

        PrizeIcon { prize: gain.cell.reward; visible: active; size: 100 }

        GameText {
            readonly property int amount: gain.cell.reward?.amount ?? gain.cell.score

            height: 100
            text: amount ? Texts.digits((amount > 0 ? "\u200e+" : "\u200e") + amount) : ""
            color: gain.bites ? "#ff5468" : gain.cell.reward ? Theme.text : Theme.good
            font.pixelSize: 68
            fontSizeMode: Text.FixedSize
            wrapMode: Text.NoWrap
            style: Text.Outline
            styleColor: Theme.outline
        }
    }
}
