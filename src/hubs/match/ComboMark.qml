import QtQuick
import Brisundal.Data
import Brisundal.Kit

/** A multiplier. It has wings if it travels, and an arrow for its next step; once it is used it goes pale. */
Item {
    id: combo

    property int multiplier: 2
    property int step: 0
    property bool travels: false
    property bool used: false

    width: 76
    height: 76
    onMultiplierChanged: beat.restart()

    Repeater {
        model: combo.travels && !combo.used ? [-1, 1] : []
        Picture {
            required property int modelData
            name: "combo_wing"
            size: 58
            x: combo.width / 2 + modelData * 26
            y: -6
            transformOrigin: Item.BottomLeft
            rotation: 30 * Math.sin(flap.phase)
            transform: Scale { xScale: modelData }
        }
    }
    IdleMotion { pause: 3; running: combo.travels && !combo.used; onPlay: wings.restart() }
    QtObject { id: flap; property real phase: 0 }
    NumberAnimation { id: wings; target: flap; property: "phase"; from: 0; to: 6 * Math.PI; duration: 700 }
    Rectangle {
        id: disc
        readonly property Ground ground: combo.multiplier > 3 ? Theme.stop : combo.multiplier > 2 ? Theme.special : Theme.title
        anchors.fill: parent
        radius: width / 2
        color: combo.used ? Theme.bar.low : ground.low
        border { width: 5; color: combo.used ? Theme.textSoft : Theme.highlight }
        scale: combo.used ? 0.8 : 1
        GameText { anchors { fill: parent; margins: 6 } text: Texts.number(combo.multiplier) + "x"; font.pixelSize: 46; wrapMode: Text.NoWrap }
    }
    Picture { visible: combo.step !== 0 && !combo.used; name: "play"; size: 38; x: 52; y: 48; rotation: -90 * combo.step }
    NumberAnimation on scale { id: beat; running: false; from: 1.7; to: 1; duration: 450; easing { type: Easing.OutBack; overshoot: 3 } }
}
