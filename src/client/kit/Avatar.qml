import QtQuick
import Brisundal.Data

/** A composed avatar: its layers, one over the other. */
Item {
    id: avatar

    property var layers ///< see `UserAvatarData`

    Repeater {
        model: avatar.layers
        Image {
            required property string modelData
            width: avatar.width
            height: avatar.height
            source: AvatarAssetManager.current.getAvatarSprite(modelData)
            sourceSize: Qt.size(width, height)
            asynchronous: !visible
            fillMode: Image.PreserveAspectFit
        }
    }
}
