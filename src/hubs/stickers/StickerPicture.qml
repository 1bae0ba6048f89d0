import QtQuick
import Brisundal.Kit

/** A sticker's picture, or a pale stand-in until that is there. */
Item {
    property alias source: image.source
    property alias mirror: image.mirror
    property int size: 200
    readonly property bool loaded: image.status === Image.Ready

    width: size
    height: size

    Picture { visible: !parent.loaded; name: "sticker"; size: parent.size * 0.6; opacity: 0.3; anchors.centerIn: parent }
    Image {
        id: image
        anchors.fill: parent
        sourceSize: Qt.size(width, height)
        fillMode: Image.PreserveAspectFit
    }
}
