import QtQuick
import Brisundal.Board
import Brisundal.Data

/** The players of the match side by side, the best first. Each keeps their colour and glides to their place. */
Flickable {
    id: strip

    property var standings: []
    property var prizes: [] ///< by place
    readonly property int step: 210

    signal chosen(int userId)
    signal pulse ///< the player has scored

    height: 340
    contentWidth: Math.max(width, standings.length * step + 30)
    contentX: Texts.rightToLeft ? contentWidth - width : 0 // it opens at the best
    interactive: contentWidth > width

    Repeater {
        model: strip.standings.length

        StandingCard {
            id: card

            required property int index
            readonly property real before: (strip.contentWidth - strip.standings.length * strip.step) / 2 + standing.place * strip.step + 7

            x: Texts.rightToLeft ? strip.contentWidth - before - width : before
            y: 12
            z: standing.mine ? 1 : 0
            width: strip.step - 14
            slot: index
            standing: strip.standings[index] ?? strip.standings[0]
            prizes: strip.prizes[standing.place] ?? []
            onClicked: strip.chosen(standing.userId)

            Behavior on x { NumberAnimation { duration: 450; easing.type: Easing.InOutCubic } }

            Connections {
                target: strip
                function onPulse() { if (card.standing.mine) card.gainedScoreEffect() }
            }
        }
    }
}
