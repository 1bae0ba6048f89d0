import QtQuick
import Brisundal.Kit
import Brisundal.Rewards

/** What one track gives at one tier: locked, waiting to be claimed, or claimed. */
Tappable {
    id: group

    property var item ///< "cards", "locked", "claimed", and "pointed" for the one to claim next
    property bool premium: false
    property bool live: true ///< what changes now is news, and shows as such
    readonly property var cards: item.cards
    readonly property bool locked: item.locked
    readonly property bool waits: !locked && !item.claimed && cards.length > 0
    readonly property Ground ground: item.claimed ? Theme.bar : waits ? Theme.go : premium ? bronze : Theme.neutral
    property real shut: locked ? 1 : 0

    width: 410
    height: 212
    onPressed: if (!item.claimed) Sound.play("Click")
    Behavior on shut { enabled: group.live; NumberAnimation { duration: 500; easing.type: Easing.OutCubic } }

    Ground { id: bronze; high: "#b86a0c"; low: "#8f4a06"; rim: Theme.highlight; edge: "#5a2c00" }
    Plate { anchors.fill: parent; radius: 36; ground: group.ground; sunk: group.down && group.waits ? 1 : 0 }
    Repeater {
        model: group.cards.length
        ResourceItem {
            required property int index
            readonly property real room: Math.min(180, 390 / group.cards.length)
            card: group.cards[index] ?? card
            size: Math.min(124, room * 0.76)
            textSize: Theme.small
            x: group.width / 2 + (index - (group.cards.length - 1) / 2) * room - size / 2
            y: (group.height - Theme.depth - height) / 2 + 4
            opacity: group.item.claimed ? 0.45 : 1
        }
    }
    Picture { // it springs open
        visible: group.shut > 0
        name: "lock"
        size: 76
        anchors { right: parent.right; rightMargin: -22 }
        y: -20
        opacity: group.shut
        scale: 2.4 - 1.4 * group.shut
        rotation: 40 * (1 - group.shut)
    }
    Picture { visible: group.item.claimed; name: "check"; size: 84; y: -22; anchors { right: parent.right; rightMargin: -22 } }
    Loader {
        active: group.item.pointed
        anchors { right: parent.right; rightMargin: -30 }
        y: 96
        sourceComponent: Picture {
            id: hand
            objectName: "claimPointer"
            name: "hand"
            size: 130
            IdleMotion { pause: 2; onPlay: bob.restart() }
            SequentialAnimation {
                id: bob
                running: true
                NumberAnimation { target: hand; property: "y"; to: -50; duration: 1000; easing.type: Easing.InOutSine }
                NumberAnimation { target: hand; property: "y"; to: 0; duration: 1000; easing.type: Easing.InOutSine }
            }
        }
    }
}
