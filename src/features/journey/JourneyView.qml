import QtQuick
import Brisundal.Data
import Brisundal.Journey
import Brisundal.Kit

/** The sea from its bed to the light. The submarine rises along a gauge, past one rock for each tier. */
PageFrame {
    id: view
    objectName: "journey"

    property var journey: dialog ///< a JourneyDialog
    readonly property int rockHeight: 520
    property real level: journey.level

    /** How deep a level lies in the sea. Those between two tiers share the way evenly. */
    function depthOf(level) {
        let below = 1, steps = 0
        for (const rock of journey.rocks) {
            steps += Math.max(0, Math.min(1, (level - below) / Math.max(1, rock.level - below)))
            below = rock.level
        }
        return sea.contentHeight - 260 - steps * rockHeight
    }
    function follow() {
        sea.contentY = Math.max(0, Math.min(sea.contentHeight - sea.height, depthOf(level) - sea.height * 0.6))
    }

    title: Texts.of("journey")
    ground: Ground { high: "#0f7fb0"; low: "#0a5c94"; rim: "#8fe8ff"; edge: "#063a66" }
    infoButton: true
    closeButton: true
    visible: !journey.away
    onInfo: journey.showInfo()
    onLevelChanged: follow()
    Behavior on level { NumberAnimation { id: rising; duration: 1000; easing.type: Easing.InOutSine } }

    Flickable {
        id: sea
        anchors { fill: parent; topMargin: -Theme.gap }
        contentHeight: (view.journey.rocks.length + 1) * view.rockHeight + 160
        boundsBehavior: Flickable.StopAtBounds
        clip: true
        onHeightChanged: Qt.callLater(view.follow)
        onContentHeightChanged: Qt.callLater(view.follow)

        Rectangle {
            width: sea.width
            height: sea.contentHeight
            gradient: Gradient {
                GradientStop { position: 0; color: "#35c4e0" }
                GradientStop { position: 0.5; color: "#0f72b0" }
                GradientStop { position: 1; color: "#0a3270" }
            }
            Rectangle { x: -200; y: parent.height - 150; width: 900; height: 400; radius: 200; color: "#b89c5e" }
            Rectangle { x: 380; y: parent.height - 110; width: 1000; height: 400; radius: 200; color: "#dcc07c" }
            Rectangle {
                id: gauge
                anchors { left: parent.left; leftMargin: 140 }
                y: 400
                width: 32
                height: parent.height - 260 - y
                radius: 16
                color: "#05264f"
                Rectangle { y: boat.y + 65 - gauge.y; width: 32; height: gauge.height - y; radius: 16; color: Theme.highlight }
            }
            Repeater {
                model: view.journey.rocks
                JourneyTierRock {
                    id: rock
                    required property var modelData
                    tier: modelData
                    gained: tier.level <= view.journey.gainedLevel
                    anchors { left: parent.left; leftMargin: 310; right: parent.right; rightMargin: Theme.gap }
                    y: view.depthOf(tier.level) - 300
                    Picture {
                        name: "star"
                        size: 130
                        y: 235
                        anchors { horizontalCenter: parent.left; horizontalCenterOffset: -154 }
                        GameText { anchors { fill: parent; margins: 26 } text: Texts.number(rock.tier.level); color: Theme.reward.text; wrapMode: Text.NoWrap }
                    }
                }
            }
            Submarine {
                id: boat
                anchors.horizontalCenter: gauge.horizontalCenter
                y: view.depthOf(view.level) - 65
                level: Math.round(view.level)
                moving: rising.running
            }
        }
    }
}
