import QtQuick
import QtQuick.Particles
import Brisundal.Kit

/** Confetti from both sides for a great moment: `confetti.burst()`. It costs nothing once all has fallen. */
ParticleSystem {
    id: confetti

    readonly property var papers: [
        { shape: "star", color: Theme.reward.high },
        { shape: "ribbon", color: "#ff6fb5" },
        { shape: "circle", color: "#4fd8ff" },
        { shape: "diamond", color: Theme.go.high }
    ]

    function burst() {
        running = true
        for (let i = 0; i < cannons.count; ++i) cannons.itemAt(i).burst(16)
    }

    running: false
    onEmptyChanged: if (empty) running = false

    Repeater {
        model: confetti.papers
        ImageParticle {
            required property var modelData
            system: confetti
            groups: [modelData.shape]
            source: "qrc:/assets/pictures/confetti_" + modelData.shape + ".svg"
            color: modelData.color
            colorVariation: 0.15
            rotationVariation: 180
            rotationVelocityVariation: 300
            entryEffect: ImageParticle.None
        }
    }
    Repeater {
        id: cannons
        model: confetti.papers.concat(confetti.papers)
        Emitter {
            required property int index
            required property var modelData
            readonly property bool fromLeft: index < confetti.papers.length
            system: confetti
            group: modelData.shape
            enabled: false
            x: fromLeft ? -30 : confetti.width + 30
            y: confetti.height * 0.75
            lifeSpan: 3000
            lifeSpanVariation: 800
            size: 50
            sizeVariation: 20
            velocity: AngleDirection { angle: fromLeft ? -60 : -120; angleVariation: 22; magnitude: 2100; magnitudeVariation: 1100 }
            acceleration: PointDirection { y: 1300; yVariation: 300 }
        }
    }
    Friction { system: confetti; factor: 1.1 }
}
