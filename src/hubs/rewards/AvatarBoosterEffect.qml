import QtQuick
import Brisundal.Kit

/** Lies over the portrait of a player who has paid for a score booster: a golden rim, and arrows that rise now and then. */
Item {
    id: effect

    property var booster ///< a BoosterCard
    readonly property real speed: [0.7, 1.1, 1.6][Math.max(0, Math.min(booster?.index ?? 0, 2))]
    property real risen: 0

    /** The player has just chosen it. */
    function glow() { flash.restart() }

    anchors.fill: parent
    visible: !!booster && booster.multiplier >= 0 && booster.gemCost !== 0

    Rectangle {
        id: rim
        parent: effect.parent // behind the portrait and its badges
        visible: effect.visible
        anchors { fill: effect; margins: -5 - border.width }
        z: -1
        radius: width * 0.3
        color: "transparent"
        border { width: Math.max(5, effect.width * 0.045); color: Theme.highlight }
    }
    Repeater {
        model: effect.visible && effect.booster.gemCost > 0 ? 3 : 0
        Picture {
            required property int index
            readonly property real part: Math.max(0, Math.min(1, effect.risen * 1.5 - [0, 0.5, 0.25][index]))
            name: "play"
            size: effect.width * 0.26
            rotation: -90
            x: (effect.width - width) * index / 2
            y: (effect.height - height) * (1 - 1.2 * part)
            opacity: Math.sin(part * Math.PI)
        }
    }
    IdleMotion { pause: 3 / effect.speed; running: effect.visible; onPlay: rise.restart() }
    NumberAnimation { id: rise; target: effect; property: "risen"; from: 0; to: 1; duration: 1000 / effect.speed }
    SequentialAnimation {
        id: flash
        ScriptAction { script: rise.restart() }
        NumberAnimation { target: rim; property: "scale"; from: 1.6; to: 1; duration: Theme.calm; easing.type: Easing.OutBack }
    }
}
