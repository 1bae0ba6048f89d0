import QtQuick
import QtQuick.Particles
import Brisundal.Kit

/** A fountain of stars out of something that bursts open: `sparks.burst()`. It costs nothing once they are out. */
ParticleSystem {
    function burst() {
        paused = false
        fountain.burst(70)
    }

    onEmptyChanged: paused = empty

    ImageParticle {
        source: "qrc:/assets/pictures/confetti_star.svg"
        color: Theme.highlight
        colorVariation: 0.15
        rotationVariation: 180
        rotationVelocityVariation: 300
    }
    Emitter {
        id: fountain
        enabled: false
        lifeSpan: 1300
        lifeSpanVariation: 400
        size: 70
        endSize: 10
        sizeVariation: 30
        velocity: AngleDirection { angle: -90; angleVariation: 50; magnitude: 1500; magnitudeVariation: 800 }
        acceleration: PointDirection { y: 1900 }
    }
}
