import QtQuick
import Brisundal.Match

/**
 * The score sheet as the board of a match. Another board offers the same: `cell(ruleIndex, ofOpponent)`, the item that dice
 * fly to, `pulseOpenCells()`, and perhaps the signals `explain(rule, row)` and `explainBonus(row)`.
 */
ScoreSheet {
    id: sheet

    required property var match

    board: match.board
    me: match.me
    opponent: match.opponent
    namesRules: match.namesRules ?? false
    live: match.state !== Match.Preparing
    due: match.turn.rollOffer !== PlayerController.Roll && !match.turn.canPlay
    hinted: match.turn.guidance === PlayerController.GuideToRules

    Connections {
        target: sheet.match.turn
        function onDiceFly(faces, ruleIndex, score) { if (score > 0) sheet.countBonus(ruleIndex) }
    }
}
