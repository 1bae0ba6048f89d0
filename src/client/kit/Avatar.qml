import QtQuick
import Brisundal.Data

/** A composed avatar: its layers, one over the other. */
Item {
    id: avatar

    property var layers ///< see `UserAvatarData`
    readonly property int drawnSize: 24 * Math.ceil(width / 24) // few sizes, or each would be drawn anew

    Repeater {
        model: avatar.layers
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
}
