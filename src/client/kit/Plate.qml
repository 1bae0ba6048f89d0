import QtQuick

/** A raised surface with a lit rim and a dark lower edge: the body of buttons, cards and panels. */
Item {
    id: plate

    property Ground ground: Theme.panel
    property real radius: Theme.radius
    property real depth: Theme.depth
    property real sunk: 0 ///< 0 stands out, 1 is pressed in
    readonly property real surfaceY: depth * sunk ///< where the content belongs

    Behavior on sunk { NumberAnimation { duration: Theme.blink; easing.type: Easing.OutQuad } }

    Rectangle { // the outline, and the edge that shows below the surface
        anchors { fill: parent; margins: -5 }
        anchors.topMargin: plate.surfaceY - 5
        radius: plate.radius + 5
        color: Theme.outline
    }
    Rectangle {
        anchors { fill: parent; topMargin: plate.surfaceY }
        radius: plate.radius
        color: plate.ground.edge
    }
    Rectangle {
        y: plate.surfaceY
        width: parent.width
        height: parent.height - plate.depth
        radius: plate.radius
        gradient: Gradient {
            GradientStop { position: 0; color: plate.ground.high }
            GradientStop { position: 1; color: plate.ground.low }
        }
        border { width: 4; color: plate.ground.rim }
    }
}
