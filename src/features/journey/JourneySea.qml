import QtQuick
import Brisundal.Data
import Brisundal.Journey
import Brisundal.Kit

/** The water from its bed to the sun, as high as the whole journey. What is far away moves slower than the rocks. */
Item {
    id: sea

    property real scrolled ///< the top of what is in sight
    property real sight ///< and its height
    readonly property int waterline: 560

    Rectangle {
        width: parent.width
        height: sea.waterline
        gradient: Gradient {
            GradientStop { position: 0; color: "#7cc8ff" }
            GradientStop { position: 1; color: "#fff0c8" }
        }
    }
    Rectangle {
        anchors { fill: parent; topMargin: sea.waterline }
        clip: true
        gradient: Gradient {
            GradientStop { position: 0; color: "#5fddf0" }
            GradientStop { position: 0.15; color: "#1fa9dc" }
            GradientStop { position: 0.55; color: "#1279c4" }
            GradientStop { position: 1; color: "#104a9e" }
        }

        Item {
            y: sea.scrolled / 2
            width: parent.width
            Repeater {
                model: Math.ceil((sea.height + sea.sight) / 2 / 1080) + 1
                Picture {
                    id: cliffs
                    required property int index
                    name: "journey_cliffs"
                    size: 1080
                    y: 1080 * (index - 1)
                    opacity: 0.6
                    Picture {
                        readonly property bool isWhale: cliffs.index % 2
                        name: isWhale ? "journey_whale" : "journey_jelly"
                        size: isWhale ? 620 : 150
                        x: isWhale ? 200 : 300
                        y: 260
                        mirror: cliffs.index % 4 === 1
                        opacity: isWhale ? 0.5 : 0.9
                    }
                }
            }
        }
        Picture { // daylight, which grows on the way up
            name: "journey_light"
            size: 1080
            sourceSize: Qt.size(400, 400)
            y: Math.max(0, sea.scrolled - parent.y)
            opacity: 1 - 0.65 * sea.scrolled / sea.height
            transform: Scale { yScale: 1.6 }
        }
    }
    Picture { name: "journey_surface"; size: 1080; mirror: Texts.rightToLeft }
    Picture { name: "journey_seabed"; size: 1080; anchors.bottom: parent.bottom; mirror: Texts.rightToLeft }
    JourneyCrab { y: sea.height - height - 24; inSight: sea.visible && sea.scrolled + sea.sight > y }
}
