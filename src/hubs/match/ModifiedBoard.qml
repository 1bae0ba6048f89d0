import QtQuick
import Brisundal.Match

/** The sheet with both sides' combos, bubbles and ice on it, as the board of a match. */
SheetBoard {
    id: board

    property var modifiers: BoardModifiers

    ModifierLayer { anchors.fill: parent; z: 1; sheet: board; modifiers: board.modifiers.theirs; ofOpponent: true }
    ModifierLayer { anchors.fill: parent; z: 1; sheet: board; modifiers: board.modifiers.mine }
}
