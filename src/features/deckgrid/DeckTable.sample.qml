import QtQuick
import Brisundal.Deckgrid

Item {
    id: sample

    readonly property var variants: ["turn", "zero", "free", "nine"]
    property string variant: "turn"

    readonly property var icons: ["three_of_a_kind", "small_straight", "fives", "full_house", "five_of_a_kind", "chance", "large_straight", "four_of_a_kind", "ones"]
    readonly property int count: variant === "free" ? 4 : variant === "nine" ? 9 : 6

    component SampleDeck: QtObject {
        property int topCard
        readonly property int cardsLeft: topCard === 2 ? 0 : 3 - topCard % 3
        readonly property bool faceUp: topCard !== 5
        readonly property int score: (3 - cardsLeft) * 62
        readonly property int cover: topCard === 2 ? Deck.Finished : sample.variant !== "zero" || topCard === 0 ? Deck.Open : topCard === 1 ? Deck.Missed : Deck.Locked
        readonly property var opponentCard: ({ score: topCard === 3 ? 125 : 4 * topCard + 9, extraQuorvo: topCard === 0, multiplier: topCard === 3 ? 5 : 1 })
        readonly property int opponentTotal: 164
        signal cardRemoved(int ruleIndex, int points, bool extraQuorvo)
        signal opponentChanged
    }
    Component { id: deck; SampleDeck { } }

    DeckTable {
        x: 16
        y: 330
        width: 1048
        height: 940
        rules: sample.icons.map((icon, index) => ({
            icon, title: icon.replace("five_of_a_kind", "quorvo").replace(/_/g, "") + "_title", selectable: sample.variant !== "zero",
            selected: index === 0, preview: index > 0 ? -1 : sample.variant === "zero" ? 0 : 120, previewExtraQuorvo: index === 0 && sample.variant === "turn"
        }))
        grid: ({
            columnCount: sample.variant === "free" ? 2 : 3, deckLength: 3, deckExtraScore: 30, free: sample.variant === "free",
            decks: sample.icons.slice(0, sample.count).map((icon, topCard) => deck.createObject(sample, { topCard })),
            combos: [{ deck: 0, multiplier: 4, step: -1, travels: false, disabled: false }, { deck: 3, multiplier: 2, step: 0, travels: true, disabled: false }]
        })
    }
}
