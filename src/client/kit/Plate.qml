import QtQuick
import Brisundal.Kit

/** A raised surface with a lit rim and a dark lower edge: the body of buttons, cards and panels. */
PlateBody {
    property Ground ground: Theme.panel
    property real sunk: 0 ///< 0 stands out, 1 is pressed in

    radius: Theme.radius
    depth: Theme.depth
    surfaceY: depth * sunk // where the content belongs
    outline: Theme.outline
    edge: ground.edge
    high: ground.high
    low: ground.low
    rim: ground.rim

    Behavior on sunk { NumberAnimation { duration: Theme.blink; easing.type: Easing.OutQuad } }
}
