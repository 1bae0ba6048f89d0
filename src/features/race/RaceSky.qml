import QtQuick
import Brisundal.Kit

/** A summer sky over hills. Its clouds pass while the airplanes fly, and then rest. */
Rectangle {
    id: sky

    property real wind ///< how far the clouds have gone

    anchors.fill: parent
    clip: true
    gradient: Gradient {
        GradientStop { position: 0.1; color: "#1c5fd6" }
        GradientStop { position: 0.5; color: "#3fa9f5" }
        GradientStop { position: 0.8; color: "#9fe3ff" }
        GradientStop { position: 0.95; color: "#ffe9b8" }
    }

    Rays { x: 240; y: -70; size: 600; scale: 2; opacity: 0.3; turning: false }
    Repeater {
        model: [ // left, height as a share of the sky's, size
            [-90, 0.13, 340], [850, 0.17, 300], [520, 0.33, 240], [90, 0.42, 300], [760, 0.5, 380], [330, 0.62, 260],
            [-60, 0.7, 360], [680, 0.73, 280]
        ]
        Picture {
            required property var modelData
            required property int index
            name: "race_cloud_" + (1 + index % 2)
            size: modelData[2]
            x: modelData[0] + sky.wind * size / 400
            y: modelData[1] * sky.height
            opacity: size / 520
        }
    }
    Picture { name: "race_hills"; size: parent.width; anchors.bottom: parent.bottom }
}
