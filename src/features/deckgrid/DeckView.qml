import QtQuick
import Brisundal.Data
import Brisundal.Deckgrid
import Brisundal.Kit

/** One place on the table: the player's stack with its top card, the rival's card beside it, and the deck's points. */
Item {
    id: view

    property var deck ///< a Deck
    property var rule ///< of its top card, a RuleController; none when it is complete
    property int length
    property int bonus
    property bool withOpponent: true
    property bool low: false ///< wider than high
    property point dealer ///< where its cards come from

    readonly property Item topCard: card
    readonly property bool chosen: rule?.selected ?? false
    readonly property real stackX: withOpponent || low ? 14 : 58
    readonly property real stackY: low ? 22 : 36
    property real dealt: 1 ///< from 0, while the dealer holds all, to 1

    function deal(delay: int) {
        wait.duration = delay
        dealing.restart()
    }
    /** How far a card still is from its place, from 1 to 0. The lowest goes first. */
    function away(place: int): real {
        return Math.pow(1 - Math.max(0, Math.min(1, dealt * (length + 2) / 3 - place / 3)), 2)
    }

    width: low ? 379 : 330
    height: low ? 338 : 440
    Component.onDestruction: dealing.stop() // its script would outlive the view

    Rectangle {
        anchors.fill: parent
        radius: 22
        color: "#30000000"
        border { width: 3; color: "#70ffd65a" }
    }
    Rectangle { // where the stack lies: under its last card waits the bonus
        x: view.stackX + 8
        y: view.stackY + 16
        width: 190
        height: 280
        radius: 18
        color: "#30000000"
        Picture { name: "crown"; size: 120; x: 35; y: 46 }
        GameText { y: 166; width: parent.width; height: 80; text: Texts.gain(view.bonus); color: Theme.highlight; font.pixelSize: Theme.large }
    }
    Repeater {
        model: Math.max(0, view.length - 1)
        Picture {
            required property int index
            readonly property real away: view.away(index)
            readonly property real depth: Math.min(3, view.deck.cardsLeft - 1 - index)
            visible: depth > 0 && away < 1
            name: "card_back"
            fillMode: Image.Stretch
            width: card.width
            height: card.height
            x: view.stackX + 2 * depth + view.dealer.x * away
            y: view.stackY + (view.low ? 8 : 14) * depth + view.dealer.y * away
            rotation: (index % 2 ? 1 : -1) * depth * 1.2 + 200 * away
        }
    }
    Item {
        visible: view.withOpponent && view.deck.cardsLeft > 0
        opacity: view.dealt
        x: view.low ? 247 : 220
        y: view.low ? 72 : 152
        GameText { y: -70; width: 104; height: 50; text: Texts.of("deck_them"); color: Theme.special.rim; font.pixelSize: Theme.tiny; wrapMode: Text.NoWrap }
        OppRuleCard { id: theirs; rule: view.rule; played: view.deck.opponentCard; faceUp: card.faceUp }
    }
    RuleCard {
        id: card
        readonly property real away: view.away(view.length - 1)
        property real lift: view.chosen ? 1 : button.down ? -0.3 : 0
        visible: view.deck.cardsLeft > 0 && away < 1
        rule: view.rule
        points: view.rule?.preview ?? -1
        extraQuorvo: view.rule?.previewExtraQuorvo ?? false
        faceUp: view.deck.faceUp && view.dealt === 1
        x: view.stackX + view.dealer.x * away
        y: view.stackY - 14 * lift + view.dealer.y * away
        rotation: 200 * away - 3 * lift
        scale: 1 + 0.05 * lift
        Behavior on lift { NumberAnimation { duration: Theme.quick; easing { type: Easing.OutBack; overshoot: 3 } } }

        Rectangle { // it can be chosen, or is
            visible: button.enabled || view.chosen
            z: -1
            anchors { fill: parent; margins: view.chosen ? -12 : -7 }
            radius: card.radius - anchors.margins
            color: view.chosen ? Theme.highlight : Theme.go.high
        }
    }
    Row { // a light for each card that has been played
        x: view.low ? 299 - width / 2 : view.withOpponent ? 18 : (parent.width - width) / 2
        y: view.low ? 290 : 388
        spacing: 6
        Repeater {
            model: view.length
            Picture {
                required property int index
                name: "star"
                size: Math.min(40, 132 / view.length)
                opacity: index < view.length - view.deck.cardsLeft ? 1 : 0.22
            }
        }
    }
    GameText {
        visible: view.withOpponent
        x: view.low ? 221 : 160
        y: view.low ? 236 : 376
        width: 156
        height: 60
        text: Texts.of("deck_you") + " " + Texts.number(view.deck.score)
        color: Theme.highlight
        font.pixelSize: Theme.small
        wrapMode: Text.NoWrap
    }
    Tappable {
        id: button
        objectName: "rule" + view.deck.topCard
        awaited: true
        anchors.fill: parent
        enabled: (view.rule?.selectable ?? false) && card.faceUp
        onPressed: Sound.play("Click")
        onClicked: view.rule.onClickRule()
    }
    DeckCover { anchors.fill: parent; deck: view.deck; bonus: view.bonus; withOpponent: view.withOpponent }

    SequentialAnimation {
        id: dealing
        PropertyAction { target: view; property: "dealt"; value: 0 }
        PauseAnimation { id: wait }
        NumberAnimation { target: view; property: "dealt"; to: 1; duration: 550 }
        ScriptAction { script: if (view.deck.cardsLeft > 0) Sound.play("CardFlip") }
    }
    Connections {
        target: view.deck
        function onOpponentChanged() { theirs.change() }
    }
}
