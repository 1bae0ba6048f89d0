import QtQuick
import Brisundal.Data
import Brisundal.Kit

/** A card that has earned its points: it jumps off its deck and flies to the player's total, and the points rise. */
Item {
    id: played

    property point target
    property point from
    property real size: 1
    property real jump: 0
    property real way: 0

    function fly(source: Item, rule: var, points: int, extraQuorvo: bool) {
        from = source.mapToItem(played, source.width / 2, source.height / 2)
        card.rule = rule
        card.points = points
        card.extraQuorvo = extraQuorvo
        flight.restart()
    }

    visible: flight.running

    RuleCard {
        id: card
        x: played.from.x + (played.target.x - played.from.x) * played.way * played.way - width / 2
        y: played.from.y + (played.target.y - played.from.y) * played.way - 30 * played.jump - height / 2
        rotation: 8 * played.jump - 380 * played.way
        scale: played.size * (1 + 0.25 * played.jump) * (1 - 0.85 * played.way)
    }
    GameText {
        visible: played.way > 0
        x: played.from.x - width / 2
        y: played.from.y - 120 * played.way - height / 2
        opacity: 1 - Math.pow(played.way, 4)
        text: Texts.gain(card.points)
        color: Theme.highlight
        font.pixelSize: Theme.giant
        wrapMode: Text.NoWrap
        style: Text.Outline
        styleColor: Theme.outline
    }
    SequentialAnimation {
        id: flight
        PropertyAction { target: played; property: "way"; value: 0 }
        NumberAnimation { target: played; property: "jump"; from: 0; to: 1; duration: Theme.quick; easing.type: Easing.OutBack }
        NumberAnimation { target: played; property: "way"; to: 1; duration: 600; easing.type: Easing.InOutQuad }
    }
}
