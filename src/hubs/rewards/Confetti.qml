import QtQuick
import QtQuick.Particles

/** Confetti from both sides for a great moment: `confetti.burst()`. It costs nothing once all has fallen. */
ParticleSystem {
    id: confetti

    readonly property var papers: [
        { shape: "star", color: "#ffd23f" },
        { shape: "ribbon", color: "#ff5fae" },
        { shape: "circle", color: "#3fd0ff" },
        { shape: "diamond", color: "#62e063" },
        { shape: "ribbon", color: "#ffffff" }
    ]

    function burst() {
        paused = false
        loading.restart()
    }

    onEmptyChanged: if (empty) resting.restart()

    PauseAnimation { // paused at once, the last paper would stay in the picture
        id: resting
        duration: 100
        onFinished: confetti.paused = confetti.empty && !loading.running
    }
    FrameAnimation { // papers that fly before the first ones could be painted have no colour
        id: loading
        onTriggered: {
            if (currentFrame < 5) return
            stop()
            for (let i = 0; i < cannons.count; ++i) cannons.itemAt(i).burst(14)
        }
    }

    Repeater {
        model: confetti.papers
        ImageParticle {
            required property int index
            required property var modelData
            system: confetti
            groups: ["paper" + index]
            source: "qrc:/assets/pictures/confetti_" + modelData.shape + ".svg"
            color: modelData.color
            colorVariation: 0.1
            rotationVariation: 180
            rotationVelocityVariation: 360
            entryEffect: ImageParticle.None
        }
    }
    Repeater {
        id: cannons
        model: confetti.papers.length * 2
        Emitter {
            required property int index
            readonly property bool fromLeft: index < confetti.papers.length
            system: confetti
            group: "paper" + index % confetti.papers.length
            enabled: false
            x: fromLeft ? -30 : confetti.width + 30
            y: confetti.height * 0.8
            lifeSpan: 3200
            lifeSpanVariation: 800
            size: 54
            sizeVariation: 22
            velocity: AngleDirection { angle: fromLeft ? -62 : -118; angleVariation: 20; magnitude: 2600; magnitudeVariation: 1300 }
            acceleration: PointDirection { y: 1500; yVariation: 300 }
        }
    }
    Friction { system: confetti; factor: 1.2 }
}
