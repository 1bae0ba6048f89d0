import QtQuick
import Brisundal.Kit

/** Stars all over its parent, always in the same places. */
Item {
    id: sky

    property int stars: 14

    anchors.fill: parent

    Repeater {
        model: sky.stars
        Picture {
            required property int index
            name: "golden_nights_spark"
            size: 22 + index * 7 % 4 * 9
            x: 20 + (index * 0.618 % 1) * (sky.width - 90)
            y: 16 + (index + 0.5) / sky.stars * (sky.height - 80)
            opacity: 0.2 + index % 3 * 0.12
        }
    }
}
