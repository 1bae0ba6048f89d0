import QtQuick
import Brisundal.Data
import Brisundal.Journey
import Brisundal.Kit

/** The sea from its bed to the light. The submarine rises along a gauge, past one rock for each tier. */
PageFrame {
    id: view
    objectName: "journey"

    property var journey: dialog ///< a JourneyDialog
    readonly property int rockHeight: 620
    property real looked: journey.focus
    property real progress: journey.progress
    property real submarine: journey.submarine

    /** Where a height, counted in rocks, lies in the sea. */
    function depthOf(rocks) { return 1000 + (journey.rocks.length - rocks) * rockHeight }
    function follow() {
        scroll.contentY = Math.max(0, Math.min(scroll.contentHeight - scroll.height, depthOf(looked) - scroll.height * 0.45))
    }

    title: Texts.of("journey")
    ground: SeaGround { }
    infoButton: true
    closeButton: true
    visible: !journey.away
    onInfo: journey.showInfo()
    onLookedChanged: follow()
    Behavior on looked { NumberAnimation { duration: view.journey.moveTime; easing.type: Easing.InOutSine } }
    Behavior on progress { NumberAnimation { duration: view.journey.moveTime } }
    Behavior on submarine { NumberAnimation { id: rising; duration: view.journey.moveTime; easing.type: Easing.InOutSine } }

    Flickable {
        id: scroll
        anchors { fill: parent; topMargin: -2 * Theme.gap }
        contentHeight: view.depthOf(0) + 290
        boundsBehavior: Flickable.StopAtBounds
        clip: true
        onHeightChanged: Qt.callLater(view.follow)
        onContentHeightChanged: Qt.callLater(view.follow)

        JourneySea {
            width: scroll.width
            height: scroll.contentHeight
            scrolled: scroll.contentY
            sight: scroll.height

            Rectangle {
                id: gauge
                anchors { left: parent.left; leftMargin: 150 }
                y: view.depthOf(view.journey.rocks.length)
                width: 36
                height: view.depthOf(0) - y
                color: "#05264f"
                border { width: 4; color: "#8fe8ff" }
                Rectangle {
                    anchors { fill: parent; margins: 4; topMargin: view.depthOf(view.progress) - gauge.y }
                    color: Theme.highlight
                }
            }
            Repeater {
                model: view.journey.lines
                Rectangle {
                    required property real modelData
                    anchors.horizontalCenter: gauge.horizontalCenter
                    y: view.depthOf(modelData) - height / 2
                    width: 84; height: 22; radius: 11
                    color: modelData <= view.progress ? Theme.highlight : "#8fe8ff"
                    border { width: 4; color: "#05264f" }
                }
            }
            Repeater {
                model: [1].concat(view.journey.rocks.map(rock => rock.level))
                Plate {
                    id: mark
                    required property int index
                    required property int modelData
                    anchors.horizontalCenter: gauge.horizontalCenter
                    y: view.depthOf(index) - height / 2
                    width: 116; height: 122; radius: 58
                    depth: 8
                    ground: index <= view.progress ? Theme.reward : view.ground
                    GameText {
                        anchors { fill: parent; margins: 12; bottomMargin: 18 }
                        text: Texts.number(mark.modelData)
                        color: mark.ground.text
                        font.pixelSize: Theme.large
                        wrapMode: Text.NoWrap
                    }
                }
            }
            Repeater {
                model: view.journey.rocks
                JourneyTierRock {
                    required property int index
                    required property var modelData
                    objectName: "rock" + tier.level
                    tier: modelData
                    number: index
                    gained: view.journey.gained[index]
                    veiled: view.journey.veiled[index]
                    inSight: visible && view.dialog?.top !== false && y + height > scroll.contentY && y < scroll.contentY + scroll.height
                    anchors { right: parent.right; rightMargin: index % 2 ? 0 : 30 }
                    y: view.depthOf(index + 1) + 70 - sand
                    onFeatureInfo: view.journey.featureIconAction(index)
                }
            }
            Submarine {
                anchors { horizontalCenter: gauge.horizontalCenter; horizontalCenterOffset: -10 }
                y: view.depthOf(view.submarine) - 168
                level: view.journey.level
                moving: rising.running
            }
        }
    }
    Rectangle { // the header's shadow, while there is more above
        y: -Theme.gap
        width: parent.width
        height: 90
        opacity: scroll.contentY / Math.max(1, scroll.contentHeight - scroll.height)
        gradient: Gradient {
            GradientStop { position: 0; color: "#a0041c40" }
            GradientStop { position: 1; color: "#00041c40" }
        }
    }
}
