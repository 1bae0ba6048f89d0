import QtQuick
import Brisundal.Content

/**
 * A picture of the content server. One of the game's own stands in its place until it is there.
 *
 *     RemotePicture { kind: AssetLoader.DiceMaster; number: 17; width: 200; height: 200 }
 */
Item {
    id: picture

    property alias kind: remote.kind
    property alias number: remote.number
    property int fillMode: Image.PreserveAspectFit

    Image {
        anchors.fill: parent
        source: remote.awaited || arrived.status === Image.Error ? remote.placeholder : ""
        sourceSize: Qt.size(width, height)
        fillMode: picture.fillMode
        visible: arrived.opacity < 1
        opacity: fillMode === Image.PreserveAspectFit ? 1 - arrived.opacity : 1 // a figure doesn't cover it
    }
    Image {
        id: arrived
        anchors.fill: parent
        source: remote.arrived ? remote.source : ""
        sourceSize: Qt.size(width, height)
        fillMode: picture.fillMode
        asynchronous: true
        opacity: status === Image.Ready ? 1 : 0
        Behavior on opacity { NumberAnimation { duration: remote.fadeTime } }
    }
    RemoteImage { id: remote } // the last is ready first, and tells whether a placeholder is needed at all
}
