import QtQuick
import Brisundal.Kit

/**
 * A wheel of fortune. Its owner turns it with a `WheelSpin`.
 *
 *     PrizeWheel { model: cards; spin: dialog.spin; delegate: ResourceItem { card: parent.prize } }
 */
Item {
    id: wheel

    property var model: []
    property Component delegate ///< finds what it shows in `parent.prize`
    property WheelSpin spin
    property int lightRun: 2 ///< while it spins, one of so many lights is on
    property Ground ground: Theme.reward ///< of the frame
    readonly property real angle: spin?.angle ?? 0
    readonly property int count: model.length
    readonly property real step: 360 / Math.max(1, count)

    implicitWidth: 820
    implicitHeight: width
    LayoutMirroring.enabled: false
    LayoutMirroring.childrenInherit: true

    Rectangle { anchors.fill: parent; radius: width / 2; color: wheel.ground.low; border { width: 8; color: wheel.ground.edge } }
    Image {
        anchors { fill: parent; margins: 52 }
        rotation: -wheel.angle
        sourceSize: Qt.size(width, height)
        source: {
            const grounds = [Theme.special, Theme.neutral, Theme.title]
            const rim = part => `${99 * Math.sin(part * wheel.step * Math.PI / 180)} ${-99 * Math.cos(part * wheel.step * Math.PI / 180)}`
            let slices = ""
            for (let k = 0; k < wheel.count; ++k)
                slices += `<path d="M 0 0 L ${rim(k - 0.5)} A 99 99 0 0 1 ${rim(k + 0.5)} Z" fill="${grounds[k % grounds.length].high}"/>`
            return "data:image/svg+xml," + encodeURIComponent(
                `<svg xmlns="http://www.w3.org/2000/svg" viewBox="-100 -100 200 200"><g stroke="${wheel.ground.rim}" stroke-width="1.6">${slices}</g></svg>`)
        }
        Repeater {
            model: wheel.model
            Item {
                id: slot
                required property var modelData
                required property int index
                anchors.fill: parent
                rotation: index * wheel.step
                Loader {
                    readonly property var prize: slot.modelData
                    anchors.horizontalCenter: parent.horizontalCenter
                    y: 50
                    sourceComponent: wheel.delegate
                }
            }
        }
    }
    Repeater {
        model: 18
        Rectangle {
            required property int index
            x: (wheel.width - width) / 2 + (wheel.width / 2 - 30) * Math.sin(index * Math.PI / 9)
            y: (wheel.width - width) / 2 - (wheel.width / 2 - 30) * Math.cos(index * Math.PI / 9)
            width: 26
            height: 26
            radius: 13
            color: wheel.spin?.spinning && (index + Math.floor(wheel.angle / 60)) % wheel.lightRun ? wheel.ground.edge : Theme.text
        }
    }
    Plate {
        anchors.centerIn: parent
        width: 140
        height: 140
        radius: 70
        depth: 0
        ground: wheel.ground
        Picture { anchors.centerIn: parent; name: "star"; size: 96 }
    }
    Picture { anchors.horizontalCenter: parent.horizontalCenter; y: -40; name: "play"; size: 130; rotation: 90 }
}
