import QtQuick
import QtQuick3D
import Brisundal.Kit
import Brisundal.Rewards

/** What a `DiceCover3D` loads: one die, its light and the camera. Name that one, never this. */
View3D {
    id: stage
    enabled: false // or it swallows the taps that are meant for what lies beneath

    property alias cover: skin.number
    property real turns: -2 ///< half ones; each brings other faces to the front
    property int goal: 0

    /** By hand, in degrees about the axes of the screen. From then on it doesn't turn by itself. */
    function turnBy(across: real, down: real) {
        idle.running = false
        held.rotate(across, Qt.vector3d(0, 1, 0), Node.SceneSpace)
        held.rotate(down, Qt.vector3d(1, 0, 0), Node.SceneSpace)
    }

    camera: PerspectiveCamera { z: 400; fieldOfView: 23; clipNear: 100; clipFar: 700 }
    environment: SceneEnvironment {
        backgroundMode: SceneEnvironment.Transparent
        antialiasingMode: SceneEnvironment.MSAA
        antialiasingQuality: SceneEnvironment.Medium
    }

    DirectionalLight {
        eulerRotation: Qt.vector3d(-30, -15, 0)
        brightness: 1.15
        ambientColor: "#b4b4b4"
    }
    Node {
        id: held
        eulerRotation.x: 28
        Node {
            eulerRotation.y: -38 + 180 * stage.turns
            Model {
                source: "qrc:/assets/die/die.mesh"
                scale: Qt.vector3d(100, 100, 100)
                eulerRotation.z: 180 * stage.turns
                materials: PrincipledMaterial {
                    baseColorMap: CoverSkin { id: skin }
                    roughness: 0.4
                    specularAmount: 0.4
                }
            }
        }
    }

    NumberAnimation on turns { id: turning; to: stage.goal; duration: 1400; easing { type: Easing.OutBack; overshoot: 0.8 } }
    IdleMotion {
        id: idle
        pause: 4
        onPlay: {
            ++stage.goal
            turning.restart()
        }
    }
}
