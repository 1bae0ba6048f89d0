import QtQuick
import Brisundal.Kit
import Brisundal.Rewards

/** A card from a chest: its back, until it turns round and shows the reward. */
Item {
    id: view

    property var card ///< a RewardCard
    property bool faceUp: false
    property real turned: faceUp ? 1 : 0
    readonly property bool showsFace: turned > 0.5

    width: 236
    height: width * 1.4
    transform: Scale { origin.x: view.width / 2; xScale: Math.abs(Math.cos(view.turned * Math.PI)) }
    Behavior on turned { NumberAnimation { duration: 450; easing.type: Easing.InCubic } }

    Plate {
        anchors.fill: parent
        radius: 32
        ground: view.showsFace ? Theme.reward : Theme.special

        Rectangle {
            anchors { fill: parent; margins: 16; bottomMargin: 16 + Theme.depth }
            radius: 20
            color: view.showsFace ? Theme.panel.high : Theme.special.edge
            border { width: 3; color: parent.ground.rim }
        }
    }
    Picture { name: "rays"; size: view.width - 36; anchors.centerIn: parent; opacity: view.showsFace ? 0.8 : 0.4 }
    Picture { visible: !view.showsFace; name: "question"; size: view.width * 0.5; anchors.centerIn: parent }
    ResourceItem {
        visible: view.showsFace
        anchors.centerIn: parent
        card: view.card
        size: view.width * (card.label ? 0.56 : 0.64)
        textSize: view.width * 0.22
        amountPrefix: "+"
    }
    Shine { visible: view.showsFace; pause: 3 }
}
