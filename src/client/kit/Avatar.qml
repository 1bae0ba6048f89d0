import QtQuick
import Brisundal.Data

/** A composed avatar. */
Image {
    property var layers ///< see `UserAvatarData`
    readonly property int drawnSize: 24 * Math.max(1, Math.ceil(width / 24)) // few sizes, or each would be drawn anew
    property bool placed: false // as a Picture is

    source: placed && width > 0 && layers ? AvatarAssetManager.current.getAvatar(layers) : ""
    sourceSize: Qt.size(drawnSize, drawnSize)
    asynchronous: !visible
    fillMode: Image.PreserveAspectFit
    Component.onCompleted: placed = true
}
