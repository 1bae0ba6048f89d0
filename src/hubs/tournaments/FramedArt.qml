import QtQuick
import Brisundal.Kit

/** A picture on a plate. The frame over it makes its corners round. */
Item {
    id: art

    property alias source: picture.source
    property Ground ground
    property real radius: Theme.radius

    Image {
        id: picture
        anchors { fill: parent; margins: frame.border.width - 1 }
        sourceSize: Qt.size(width * Screen.devicePixelRatio, height * Screen.devicePixelRatio)
        fillMode: Image.PreserveAspectCrop
        asynchronous: true
    }
    Rectangle { // so that a title can be read on clouds
        anchors { left: picture.left; right: picture.right; top: picture.top }
        height: 170
        gradient: Gradient {
            GradientStop { position: 0.3; color: Qt.alpha(art.ground.edge, 0.7) }
            GradientStop { position: 1; color: Qt.alpha(art.ground.edge, 0) }
        }
    }
    RoundedBox {
        id: frame
        anchors.fill: parent
        radius: art.radius
        color: "transparent"
        border { width: Math.ceil(art.radius * 0.3) + 2; color: art.ground.high }
    }
    RoundedBox {
        anchors.fill: parent
        radius: art.radius
        color: "transparent"
        border { width: 4; color: art.ground.rim }
    }
}
