import QtQuick
import Brisundal.Data
import Brisundal.Journey
import Brisundal.Kit
import Brisundal.Rewards

/** A tier: a ledge with weed on it, and over it what the tier brings. */
Item {
    id: rock

    required property var tier
    property bool gained

    JourneyFish { visible: rock.tier.level % 5 < 3; color: rock.tier.level % 2 ? "#ff8a5c" : "#ff8fd0" }
    Repeater {
        model: 6
        Rectangle {
            required property int index
            x: index < 3 ? 24 + 20 * index : rock.width - 170 + 20 * index
            anchors.bottom: ledge.verticalCenter
            width: 18; height: 120 + 26 * ((index + rock.tier.level) % 3); radius: 9
            transformOrigin: Item.Bottom
            rotation: 12 * (index % 3 - 1)
            color: index < 3 ? "#2fc98a" : "#ff6f91"
        }
    }
    Rectangle { anchors { horizontalCenter: ledge.horizontalCenter; top: ledge.top } width: 280; height: 190; radius: 95; color: "#1c2f5e" }
    Rectangle { anchors { horizontalCenter: ledge.horizontalCenter; top: ledge.top } width: 500; height: 150; radius: 75; color: "#27407a" }
    Plate {
        id: ledge
        y: 330
        width: parent.width
        height: 110
        radius: 50
        ground: Ground { high: "#4f6db0"; low: "#37528f"; rim: "#f3dfa2"; edge: "#27407a" }
        GameText { anchors { fill: parent; margins: 16 } text: rock.tier.feature ? Texts.of(rock.tier.feature) : "" }
    }
    Row {
        anchors { horizontalCenter: parent.horizontalCenter; bottom: ledge.top; bottomMargin: 16 }
        spacing: 12
        Repeater {
            model: rock.tier.cards
            JourneyBubble {
                id: bubble
                required property var modelData
                gained: rock.gained
                ResourceItem { card: bubble.modelData; size: 120; anchors.centerIn: parent }
            }
        }
        JourneyBubble {
            visible: rock.tier.feature
            gained: rock.gained
            Picture { name: rock.tier.picture; size: 160; anchors.centerIn: parent }
        }
    }
}
