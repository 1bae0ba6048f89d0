import QtQuick
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Match

/** A card of the player's: its category, and once it is chosen what the dice would earn on it. */
FlipCard {
    id: card

    property var rule ///< a RuleController
    property int points: -1
    property bool extraQuorvo: false
    property real told: points >= 0 ? 1 : 0

    paper: points < 0 ? Theme.paper.low : points > 0 ? Theme.reward.rim : Theme.bad
    Behavior on told { NumberAnimation { duration: Theme.quick; easing.type: Easing.OutBack } }

    Picture {
        name: card.rule?.icon ?? ""
        size: 150
        x: 25
        y: 38 - 20 * card.told
        transformOrigin: Item.Top
        scale: 1 - 0.5 * card.told
    }
    GameText {
        visible: card.points >= 0
        x: 16
        y: 84
        width: parent.width - 32
        height: 124
        scale: card.told
        text: Texts.number(card.points)
        color: card.points > 0 ? Theme.reward.text : Theme.stop.edge
        font.pixelSize: 104
        wrapMode: Text.NoWrap
    }
    GameText {
        x: 18
        y: 194
        width: parent.width - 36
        height: 82
        text: card.rule ? Texts.of(card.rule.title) : ""
        color: Theme.paper.text
        font.pixelSize: Theme.tiny
        lineHeight: 0.7
    }
    CurrencyMark { rule: card.rule; x: -14; y: 110 }
    ExtraMark { visible: card.extraQuorvo; x: -12; y: -12 }
}
