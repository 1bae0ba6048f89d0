import QtQuick
import Brisundal.Match
import Brisundal.Rewards

/**
 * A die with its shadow, as its motion has it. It passes in front of those before it. All shadows lie below all dice, at the
 * bottom of the item in which they are.
 */
Die {
    id: die

    required property DieMotion motion

    edge: motion.edge * (1 + 0.12 * motion.height) // what is higher is nearer
    turn: motion.rotation
    x: motion.position.x - width / 2
    y: motion.position.y - height / 2
    visible: edge > 0

    Image {
        parent: die.parent
        z: -1
        x: die.motion.shadow.x - width / 2
        y: die.motion.shadow.y - height / 2
        width: 1.6 * die.motion.edge * (1 + 0.25 * die.motion.height)
        height: width
        visible: die.visible
        opacity: 0.6 / (1 + die.motion.height)
        source: "qrc:/assets/die/shadow.png"
    }
}
