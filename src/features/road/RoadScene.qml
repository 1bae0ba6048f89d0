import QtQuick
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Levels
import Brisundal.Road

/** The road from left to right, through one land after the other, with the player's car on it. It never mirrors. */
Item {
    id: scene
    objectName: "prizeRoad"

    property var road: PrizeRoadManager { }

    readonly property int distance: 380 ///< between two levels
    readonly property int start: 350
    readonly property real roadY: Math.round(height * 0.5 + 230)
    readonly property real place: (way.contentX + width / 2 - start) / distance ///< in the middle of the screen
    readonly property int nearest: Math.round(place)

    function xOf(place: real): real { return start + place * distance }
    function scrollFor(place: real): real { return Math.max(0, Math.min(way.contentWidth - width, xOf(place) - width / 2)) }
    function back() { road.onClickBack() }

    Component.onCompleted: road.open()

    Connections {
        target: scene.road
        function onLooksAt(place) { way.contentX = scene.scrollFor(place) }
    }
    Item {
        anchors.fill: parent
        LayoutMirroring.enabled: false
        LayoutMirroring.childrenInherit: true

        RoadBackdrop { anchors.fill: parent; seasons: scene.road.seasons; place: scene.place; horizon: scene.roadY - 120 }
        Flickable {
            id: way
            objectName: "road"
            anchors.fill: parent
            contentWidth: scene.xOf(scene.road.steps.length) + scene.start
            flickableDirection: Flickable.HorizontalFlick
            boundsBehavior: Flickable.StopAtBounds
            maximumFlickVelocity: 7000
            interactive: !scene.road.steering
            onDragStarted: jump.stop()

            component Lane: Rectangle {
                x: -100
                y: scene.roadY - height / 2
                height: 170
                radius: 40
                border { width: 8; color: Theme.outline }
            }
            Lane { width: way.contentWidth + 200; color: "#55508a" }
            Lane { width: scene.xOf(scene.road.highest) + 160; color: Theme.reward.high }
            Repeater { // the dashes in sight
                model: 10
                Rectangle {
                    required property int index
                    x: scene.xOf(scene.nearest + (index - 5) / 2) + 45
                    y: scene.roadY - 7
                    width: 100
                    height: 14
                    radius: 7
                    opacity: 0.7
                }
            }
            Picture { name: "road_start"; size: 300; x: 20; y: scene.roadY - 365 }
            Repeater {
                model: scene.road.seasons
                Ribbon {
                    required property int index
                    required property var modelData
                    readonly property real first: scene.xOf(modelData.from) + (index ? 240 : -160)
                    readonly property real last: scene.xOf(modelData.to) - width - 200
                    visible: scene.nearest >= modelData.from - 2 && scene.nearest <= modelData.to + 2
                    x: Math.max(first, Math.min(last, way.contentX + (scene.width - width) / 2)) // it stays in sight along its land
                    y: scene.roadY - 740
                    width: 700
                    rotation: index % 2 ? 3 : -3
                    text: Texts.of("prize_road_season_" + index)
                }
            }
            Repeater {
                model: scene.road.steps
                PrizeRoadItem {
                    required property var modelData
                    step: modelData
                    visible: Math.abs(step.level - scene.nearest) <= 2
                    x: scene.xOf(step.level)
                    y: scene.roadY
                    reached: step.level <= scene.road.highest
                    gained: step.level <= scene.road.gained
                    next: step.level === scene.road.position + 1 && !scene.road.ended
                }
            }
            Item {
                objectName: "car"
                x: scene.xOf(scene.road.position)
                y: scene.roadY - 22 - 16 * Math.abs(Math.sin(scene.road.position * 2 * Math.PI))
                Portrait { card: OwnPlayerCard.card; width: 130; height: 130; x: -85; y: -200 }
                Picture { name: "road_car"; size: 310; x: -155; y: -190 }
            }
        }
        Tappable { // the way back to a car that is out of sight
            id: marker
            objectName: "marker"
            readonly property real carX: scene.xOf(scene.road.position) - way.contentX
            readonly property bool behind: carX < 0
            visible: (carX < -100 || carX > scene.width + 100) && !scene.road.steering
            x: behind ? 50 : scene.width - width - 50
            y: scene.roadY - height / 2
            width: Theme.touch
            height: Theme.touch
            onClicked: {
                Sound.play("Click")
                way.cancelFlick()
                jump.to = scene.scrollFor(scene.road.position)
                jump.restart()
            }
            Picture { name: "play"; size: 80; x: marker.behind ? -54 : marker.width - 26; y: 32; rotation: marker.behind ? 180 : 0 }
            Portrait { card: OwnPlayerCard.card; anchors.fill: parent }
        }
        NumberAnimation { id: jump; target: way; property: "contentX"; duration: 1000; easing.type: Easing.InOutCubic }
    }
    LevelFrame {
        id: frame
        map: scene.road
        name: "PrizeRoad"
        ticket: "prizeRoadTicket"
        ticketPicture: "ticket_road"
        endText: "prize_road_end"
        timesTickets: false

        GameText {
            id: title
            y: frame.headerHeight
            width: parent.width
            height: 120
            text: Texts.of("PrizeRoad")
            color: Theme.highlight
            font.pixelSize: 96
            wrapMode: Text.NoWrap
            style: Text.Outline
            styleColor: Theme.outline
        }
        CountDownLabel { anchors { top: title.bottom; horizontalCenter: parent.horizontalCenter } targetTime: scene.road.closesAt; label: "to_end" }
    }
}
