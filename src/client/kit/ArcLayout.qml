import QtQuick
import Brisundal.Data

/**
 * Things on a circle that turns until the one of `index` stands at the start angle. Later ones follow the direction of
 * reading. The circle goes through `peak` and `side`, with its centre straight below the peak, or above it.
 *
 *     ArcLayout { peak: Qt.point(540, 80); side: Qt.point(1000, 200); model: 15; index: 3; delegate: Step { } }
 *
 * A delegate finds its number in `parent.index`, and in `parent.away` how many places it is from the start angle now.
 */
Item {
    id: arc

    property point peak
    property point side
    property real startAngle: 90 ///< degrees, from the right and against the clock
    property real distance: 180 ///< between neighbours, in a straight line
    property real moveSpeed: 0.1 ///< radians a second, for each place of a turn: all turns take equally long
    property int index
    property int reach: 1000 ///< so many places to either side show
    property alias model: places.model
    property Component delegate

    readonly property real drop: side.y - peak.y
    readonly property point center: Qt.point(peak.x, drop ? (peak.y + side.y) / 2 + (side.x - peak.x) ** 2 / (2 * drop) : peak.y)
    readonly property real radius: Math.abs(center.y - peak.y)
    readonly property real angleSpace: 2 * Math.asin(Math.min(1, distance / (2 * radius)))
    property real turned: index

    Behavior on turned { NumberAnimation { duration: 1000 * arc.angleSpace / arc.moveSpeed } }

    Repeater {
        id: places
        Loader {
            required property int index
            readonly property real away: index - arc.turned
            readonly property real angle: arc.startAngle * Math.PI / 180 - arc.angleSpace * away

            x: arc.center.x + (Texts.rightToLeft ? -1 : 1) * arc.radius * Math.cos(angle) - width / 2
            y: arc.center.y - arc.radius * Math.sin(angle) - height / 2
            visible: opacity > 0
            opacity: arc.radius > 0 ? Math.min(1, arc.reach + 1 - Math.abs(away)) : 0
            sourceComponent: arc.delegate
        }
    }
}
