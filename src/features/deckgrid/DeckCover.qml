import QtQuick
import Brisundal.Data
import Brisundal.Deckgrid
import Brisundal.Kit

/** Two doors that close over a deck: golden ones tell what it has earned, others that it has failed or is locked. */
Item {
    id: cover

    property var deck ///< a Deck
    property int bonus
    property bool withOpponent: true

    readonly property bool closed: deck.cover !== Deck.Open
    property int kind: Deck.Locked ///< stays while they open
    property real shut: closed ? 1 : 0
    readonly property Ground ground: kind === Deck.Finished ? Theme.reward : kind === Deck.Missed ? Theme.stop : Theme.disabled

    visible: shut > 0
    Behavior on shut { NumberAnimation { duration: 500; easing.type: cover.shut < 0.5 ? Easing.OutBounce : Easing.InQuad } }
    Binding on kind { when: cover.closed; value: cover.deck.cover; restoreMode: Binding.RestoreNone }

    Repeater {
        model: 2
        Rectangle {
            required property int index
            x: index * (cover.width - width)
            width: cover.width / 2 * cover.shut
            height: cover.height
            radius: 20
            border { width: 4; color: cover.ground.edge }
            gradient: Gradient {
                GradientStop { position: 0; color: cover.ground.high }
                GradientStop { position: 1; color: cover.ground.low }
            }
            Rectangle {
                anchors { fill: parent; margins: 16 }
                radius: 10
                color: "transparent"
                opacity: 0.6
                border { width: 3; color: cover.ground.rim }
            }
        }
    }
    Item {
        readonly property real fit: Math.min(1, cover.height / 440) ///< a low deck shows it smaller
        anchors.centerIn: parent
        width: parent.width / fit
        height: parent.height / fit
        scale: fit * Math.max(0, cover.shut * 3 - 2)

        Picture {
            visible: cover.kind !== Deck.Finished
            name: cover.kind === Deck.Missed ? "card_torn" : "lock"
            size: cover.kind === Deck.Missed ? 250 : 170
            anchors.centerIn: parent
        }
        Item {
            visible: cover.kind === Deck.Finished
            anchors.fill: parent

            Rectangle {
                x: 36
                y: 92
                width: parent.width - 72
                height: 216
                radius: 36
                color: Theme.paper.low
                border { width: 5; color: Theme.reward.edge }
                GameText { x: 12; y: 40; width: parent.width - 24; height: 110; text: Texts.number(cover.deck.score); color: Theme.reward.text; font.pixelSize: 96; wrapMode: Text.NoWrap }
                GameText { x: 12; y: 136; width: parent.width - 24; height: 66; text: Texts.of("deck_bonus", cover.bonus); color: Theme.go.edge; font.pixelSize: 40; wrapMode: Text.NoWrap }
            }
            Picture { name: "crown"; size: 124; y: 14; anchors.horizontalCenter: parent.horizontalCenter }
            Rectangle {
                visible: cover.withOpponent
                x: 36
                y: 330
                width: parent.width - 72
                height: 72
                radius: 36
                color: Theme.special.low
                border { width: 4; color: Theme.special.edge }
                GameText {
                    anchors { fill: parent; leftMargin: 16; rightMargin: 16 }
                    text: Texts.of("deck_them") + " " + Texts.number(cover.deck.opponentTotal)
                    font.pixelSize: 40
                    wrapMode: Text.NoWrap
                }
            }
        }
    }
}
