import QtQuick

/** One side's modifiers over a ScoreSheet. Marks stay while the list changes, so that they can move. */
Item {
    id: marks

    property var modifiers: [] ///< see BoardModifiers
    property Item sheet
    property bool ofOpponent: false

    function areaOf(ruleIndex) {
        const cell = sheet.cellCount > ruleIndex ? sheet.cell(ruleIndex, ofOpponent) : null
        return cell ? Qt.rect(cell.parent.x + cell.x, cell.parent.y + cell.y, cell.width, cell.height) : Qt.rect(0, 0, 0, 0)
    }
    function fill() {
        if (places.count > modifiers.length) places.remove(modifiers.length, places.count - modifiers.length)
        while (places.count < modifiers.length) places.append({ place: places.count })
    }

    onModifiersChanged: fill()
    Component.onCompleted: fill()

    Repeater {
        model: ListModel { id: places }
        ModifierMark {
            required property int place
            modifier: marks.modifiers[place] ?? { type: "none", cell: 0, multiplier: 1, held: [], step: 0, travels: false, disabled: false, source: -1, order: 0 }
            areaOf: marks.areaOf
            small: marks.ofOpponent
        }
    }
}
