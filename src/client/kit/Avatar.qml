import QtQuick
import Brisundal.Data

/** A composed avatar: its layers, one over the other. */
Item {
    id: avatar

    property var layers ///< see `UserAvatarData`
    readonly property int drawnSize: 24 * Math.ceil(width / 24) // few sizes, or each would be drawn anew
    property bool placed: false // as a Picture is

    Repeater {
        model: avatar.placed && avatar.drawnSize > 0 ? avatar.layers : []
        Image {
            required property string modelData
            width: avatar.width
            height: avatar.height
            source: AvatarAssetManager.current.getAvatarSprite(modelData)
            sourceSize: Qt.size(avatar.drawnSize, avatar.drawnSize)
            asynchronous: !visible
            fillMode: Image.PreserveAspectFit
        }
    }
    Component.onCompleted: placed = true
}
