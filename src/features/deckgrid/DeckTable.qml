import QtQuick
import Brisundal.Deckgrid
import Brisundal.Kit
import Brisundal.Match

/** The card table: its decks in rows, as large as they fit, and the combos that wander over them. It never mirrors. */
Item {
    id: table

    property var grid ///< a DeckGridBoardController
    property var rules ///< the RuleControllers of all cards
    property point total ///< where played cards fly to

    readonly property int rim: 18
    readonly property int rowCount: Math.max(1, Math.ceil(grid.decks.length / grid.columnCount))
    readonly property size pitch: Qt.size((width - 2 * rim) / grid.columnCount, (height - 2 * rim) / rowCount)
    readonly property bool low: pitch.height < 390 ///< what stands below the cards finds its place beside them
    readonly property real deckScale: low ? Math.min(pitch.width / 387, pitch.height / 344) : Math.min(pitch.width / 338, pitch.height / 450)
    readonly property Ground velvet: Ground { high: "#8f1d47"; low: "#560f38"; rim: "#ffd65a"; edge: "#8a4a12" }

    function topCardOf(deck: int): Item { return decks.itemAt(deck).topCard }
    function middleOf(deck: int): point {
        return Qt.point(rim + (deck % grid.columnCount + 0.5) * pitch.width, rim + (Math.floor(deck / grid.columnCount) + 0.5) * pitch.height)
    }
    function deal() {
        for (let i = 0; i < decks.count; ++i) decks.itemAt(i).deal(200 + 90 * i)
    }

    LayoutMirroring.enabled: false
    LayoutMirroring.childrenInherit: true

    Plate { width: parent.width; height: parent.height + depth; ground: table.velvet; radius: 36 }
    Image {
        anchors { fill: parent; margins: 12 }
        source: "qrc:/assets/pictures/card_cloth.svg"
        sourceSize: Qt.size(96, 96)
        fillMode: Image.Tile
    }
    Repeater {
        id: decks
        model: table.grid.decks
        DeckView {
            id: view
            required property int index
            required property var modelData
            deck: modelData
            rule: table.rules[deck.topCard] ?? null
            length: table.grid.deckLength
            bonus: table.grid.deckExtraScore
            withOpponent: !table.grid.free
            low: table.low
            dealer: Qt.point(table.width / 2 - x - 110, table.height - y)
            x: table.middleOf(index).x - width / 2
            y: table.middleOf(index).y - height / 2
            scale: table.deckScale

            Connections {
                target: view.deck
                function onCardRemoved(ruleIndex, points, extraQuorvo) { played.fly(view.topCard, table.rules[ruleIndex], points, extraQuorvo) }
            }
        }
    }
    Repeater {
        model: table.grid.combos.length
        Item {
            id: place
            required property int index
            readonly property var combo: table.grid.combos[index] ?? { deck: -1, multiplier: 1, step: 0, travels: false, disabled: false }
            readonly property var deck: table.grid.decks[combo.deck] ?? null
            readonly property int before: table.grid.combos.slice(0, index).filter((other) => other.deck === combo.deck).length

            x: table.middleOf(combo.deck).x + table.deckScale * ((table.low ? 4 : table.grid.free ? 72 : 28) - 84 * before)
            y: table.middleOf(combo.deck).y - table.deckScale * (table.low ? 149 : 186)
            scale: deck?.cover === Deck.Open && deck.cardsLeft > 0 ? table.deckScale : 0
            visible: scale > 0
            Behavior on x { NumberAnimation { duration: 500; easing.type: Easing.InOutBack } }
            Behavior on y { NumberAnimation { duration: 500; easing.type: Easing.InOutBack } }
            Behavior on scale { NumberAnimation { duration: Theme.calm } }

            ComboMark { anchors.centerIn: parent; multiplier: place.combo.multiplier; step: place.combo.step; travels: place.combo.travels; used: place.combo.disabled }
        }
    }
    PlayedCard { id: played; anchors.fill: parent; target: table.total; size: table.deckScale }
}
