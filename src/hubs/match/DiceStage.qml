import QtQuick
import QtQuick3D

/** The camera and the light under which `DieModel`s roll. A unit is one of the canvas, and the origin is in the middle. */
View3D {
    readonly property alias shadow: shadow ///< for the dice's `shade`

    enabled: false // or it swallows the taps that are meant for what lies beneath
    camera: OrthographicCamera { z: 3000; clipNear: 1; clipFar: 6000 }
    environment: SceneEnvironment {
        backgroundMode: SceneEnvironment.Transparent
        antialiasingMode: SceneEnvironment.MSAA
        antialiasingQuality: SceneEnvironment.Medium
    }

    Texture { id: shadow; source: "qrc:/assets/die/shadow.png" }

    DirectionalLight {
        eulerRotation: Qt.vector3d(-50, -25, 0)
        brightness: 1
        ambientColor: "#a0a0a0"
    }
}
