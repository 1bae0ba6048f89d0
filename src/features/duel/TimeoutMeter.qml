import QtQuick
import Brisundal.Data
import Brisundal.Kit

/** One side's clock: the time of its turn as a bar that burns down, and a heart for each turn that may still be missed. */
Item {
    id: meter

    property var clock ///< a TurnClock
    property bool ofPlayer: false

    readonly property bool counts: clock.running && clock.playerTurn === ofPlayer
    readonly property int broken: ofPlayer ? clock.playerTimeouts : clock.rivalTimeouts

    readonly property real heart: Math.min(62, width / clock.maxTimeouts) ///< with the space around it

    width: 390
    height: 118

    Rectangle {
        width: parent.width
        height: 62
        radius: 31
        color: Theme.bar.low
        border { width: 4; color: meter.counts ? Theme.text : Theme.bar.rim }

        Rectangle {
            visible: meter.counts
            x: 8
            y: 8
            width: height + (parent.width - 16 - height) * meter.clock.fill
            height: parent.height - 16
            radius: height / 2
            color: Qt.hsva(0.36 * Math.max(0, Math.min(1, 1.8 * meter.clock.fill - 0.3)), 0.8, 0.9, 1)
        }
        GameText {
            visible: meter.counts
            anchors.fill: parent
            text: Texts.number(meter.clock.secondsLeft)
            font.pixelSize: 52
            wrapMode: Text.NoWrap
            style: Text.Outline
            styleColor: Theme.outline
        }
    }
    Row {
        anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom }
        spacing: 0.13 * meter.heart
        Repeater {
            model: meter.clock.maxTimeouts
            Picture {
                required property int index
                readonly property bool whole: index < meter.clock.maxTimeouts - meter.broken
                name: whole ? "heart" : "heart_broken"
                size: 0.87 * meter.heart
                onWholeChanged: crack.restart()
                NumberAnimation on scale { id: crack; running: false; from: 2.6; to: 1; duration: 700; easing.type: Easing.OutBounce }
            }
        }
    }
}
