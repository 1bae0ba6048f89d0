import QtQuick
import Brisundal.Match
import Brisundal.Solo

/** Every kind of modifier, on cells that show a score, too. */
Item {
    id: sample

    readonly property var variants: ["rival", "target", "long"]
    property string variant: "rival"

    function mark(type, cell, more = {}) {
        return Object.assign({ type, cell, multiplier: 2, held: [2, 3, 4], step: 0, travels: false, disabled: false, source: -1, order: 0, below: 0 }, more)
    }

    SoloBoard {
        x: 16
        y: 196
        width: parent.width - 32
        height: 1250
        match: SampleMatch { variant: sample.variant === "long" ? "long" : "turn"; namesRules: sample.variant === "target" }
        target: QtObject {
            property int scoreThreshold: sample.variant === "rival" ? 0 : 260
            property bool free: false
            signal announced(string key)
        }
        modifiers: ({
            mine: [sample.mark("freeze", 3), sample.mark("combo_bubble", 9), sample.mark("combo", 1, { travels: true, step: 1 }),
                sample.mark("combo", 4, { disabled: true }), sample.mark("combo", 12, { multiplier: 4, step: -1 }),
                sample.mark("combo", 12, { multiplier: 3, below: 1 })],
            theirs: [sample.mark("combo", 3, { travels: true }), sample.mark("combo", 9, { disabled: true }), sample.mark("combo_bubble", 8)]
                .slice(0, ({ target: 0, long: 2 })[sample.variant]) // a bubble needs an open cell
        })
    }
}
