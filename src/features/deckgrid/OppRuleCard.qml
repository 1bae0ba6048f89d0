import QtQuick
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Match

/** What the rival has made of the same card. For another rival it turns over and comes back with other points. */
FlipCard {
    id: card

    property var rule ///< a RuleController
    property var played ///< score, extraQuorvo, multiplier
    property var shown: played

    function change() {
        shown = shown // it stays until the card is face down
        changing.restart()
    }

    width: 104
    back: "card_back_rival"
    paper: Theme.special.low
    trim: Theme.special.rim
    Component.onDestruction: changing.stop() // its script would outlive the card

    Picture { name: card.rule?.icon ?? ""; size: 56; x: 24; y: 16 }
    GameText {
        x: 8
        y: 72
        width: parent.width - 16
        height: 68
        text: Texts.number(card.shown.score)
        font.pixelSize: Theme.large
        wrapMode: Text.NoWrap
    }
    ComboMark { visible: multiplier !== 1; multiplier: card.shown.multiplier; x: 56; y: -22; transform: Scale { xScale: 0.7; yScale: 0.7 } }
    ExtraMark { visible: card.shown.extraQuorvo; anchors.horizontalCenter: parent.horizontalCenter; y: parent.height - 22 }

    SequentialAnimation {
        id: changing
        NumberAnimation { target: card; property: "spin"; to: 180; duration: Theme.quick }
        ScriptAction { script: card.shown = Qt.binding(() => card.played) }
        NumberAnimation { target: card; property: "spin"; to: 0; duration: Theme.calm; easing.type: Easing.OutQuad }
    }
}
