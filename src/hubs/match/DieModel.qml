import QtQuick
import QtQuick3D
import Brisundal.Match

/** A die with its shadow, as its motion has it. */
Node {
    id: die

    required property DieMotion motion
    required property Texture skin
    required property Texture shade

    /** Never quite gone: the first die that is drawn takes its time, and that is better behind the curtain. */
    readonly property real edge: Math.max(0.01, motion.edge)

    Model {
        source: "qrc:/assets/die/die.mesh"
        position: die.motion.position
        rotation: die.motion.rotation
        scale: Qt.vector3d(1, 1, 1).times(die.edge * (1 + 0.12 * die.motion.height)) // what is higher is nearer
        materials: PrincipledMaterial {
            baseColorMap: die.skin
            roughness: 0.4
            specularAmount: 0.4
        }
    }
    Model {
        source: "#Rectangle"
        position: die.motion.shadow
        z: -die.z - 100 // below all dice
        scale: Qt.vector3d(0.016, 0.016, 1).times(die.edge * (1 + 0.25 * die.motion.height))
        opacity: 0.6 / (1 + die.motion.height)
        materials: PrincipledMaterial {
            baseColorMap: die.shade
            lighting: PrincipledMaterial.NoLighting
            alphaMode: PrincipledMaterial.Blend
        }
    }
}
