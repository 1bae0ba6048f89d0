import QtQuick
import Brisundal.Kit

/**
 * The score sheet: the upper section with its bonus on the left, all other categories on the right. It never mirrors.
 */
Item {
    id: sheet
    objectName: "sheet"

    property var board ///< a Board
    property var me ///< a MatchPlayer
    property var opponent
    property bool live: true ///< what changes now is news, and shows as such
    property bool namesRules: false ///< in the opponent's column
    property bool due: false ///< the player has to choose a category now
    property bool hinted: false ///< a newcomer should choose a category now
    property bool dealt: false ///< its rows come one by one, and all that are left when this ends

    readonly property int rowCount: Math.max(board.leftSectionCount + (board.bonusActive ? 1 : 0), board.rules.length - board.leftSectionCount)
    property int cellCount: 0 ///< of those that exist by now
    readonly property real rowHeight: height / rowCount

    signal explain(var rule, Item row)
    signal explainBonus(Item row)

    /** A score in the upper section runs down to the bonus, which counts it when it is there, until it is earned. */
    function countBonus(ruleIndex: int) {
        if (!board.bonusActive || me.gainedBonus || ruleIndex >= board.leftSectionCount) return
        for (let i = ruleIndex; i < board.leftSectionCount; ++i) rows.itemAt(i).cell.pulse(400 + 100 * i, 1.15)
        const cell = rows.itemAt(ruleIndex).cell
        star.from = cell.mapToItem(sheet, cell.width / 2, cell.height / 2)
        flight.restart()
    }

    /** The player has come to the table: the cells that are still to be filled greet, one after the other. */
    function pulseOpenCells() {
        for (let i = 0; i < rows.count; ++i) {
            if (dealt)
                rows.itemAt(i).comeIn(400 + 100 * i)
            else if (board.rules[i].score < 0)
                rows.itemAt(i).cell.pulse(400 + 100 * i, 1.1)
        }
    }

    /** Where a category's score goes. */
    function cell(ruleIndex: int, ofOpponent: bool): Item {
        const row = rows.itemAt(ruleIndex)
        return ofOpponent ? row.opponentCell : row.cell
    }

    onDealtChanged: if (!dealt) for (let i = 0; i < rows.count; ++i) rows.itemAt(i).arrive()

    LayoutMirroring.enabled: false
    LayoutMirroring.childrenInherit: true

    Repeater {
        model: 2
        Plate {
            required property int index
            ground: Theme.paper
            radius: 36
            x: index * (width + 12)
            width: (sheet.width - 12) / 2
            height: sheet.height + depth
        }
    }
    Repeater {
        id: rows
        model: sheet.board.rules
        onItemAdded: (index) => sheet.cellCount = index + 1
        onItemRemoved: sheet.cellCount = 0
        RuleRow {
            required property int index
            required property var modelData
            readonly property bool upper: index < sheet.board.leftSectionCount
            rule: modelData
            live: sheet.live
            due: sheet.due
            named: sheet.namesRules
            x: upper ? 6 : sheet.width / 2 + 12
            y: sheet.rowHeight * (upper ? index : index - sheet.board.leftSectionCount)
            width: sheet.width / 2 - 18
            height: sheet.rowHeight
            onExplain: sheet.explain(modelData, this)
        }
    }
    BonusRow {
        id: bonus
        objectName: "bonus"
        live: sheet.live
        visible: sheet.board.bonusActive
        board: sheet.board
        me: sheet.me
        opponent: sheet.opponent
        alone: sheet.namesRules
        x: 6
        y: sheet.rowHeight * sheet.board.leftSectionCount
        width: sheet.width / 2 - 18
        height: sheet.rowHeight
        onClicked: sheet.explainBonus(this)
    }
    Picture {
        id: star
        property point from
        property real way: 0
        name: "star"
        size: 110
        visible: flight.running && way > 0
        x: from.x + (bonus.x + bonus.width * 0.6 - from.x) * way - width / 2
        y: from.y + (bonus.y + bonus.height / 2 - from.y) * way - height / 2
        rotation: 360 * way
    }
    SequentialAnimation {
        id: flight
        PropertyAction { target: star; property: "way"; value: 0 }
        PauseAnimation { duration: 300 + 100 * sheet.board.leftSectionCount }
        NumberAnimation { target: star; property: "way"; from: 0.01; to: 1; duration: 500; easing.type: Easing.InQuad }
    }
    IdleMotion { // here a newcomer can choose
        pause: 2
        running: sheet.hinted
        onPlay: {
            for (let i = 0; i < rows.count; ++i)
                if (sheet.board.rules[i].selectable) rows.itemAt(i).cell.pulse(100 * i, 1.15)
        }
    }
}
