import QtQuick
import Brisundal.Content

/**
 * A dice cover as the skin of any number of dice. The plain one stands in until it has arrived.
 *
 * It is large: to read it takes longer than half a frame. So dice appear without waiting for it, and are seen once it is there.
 * Where dice lie already, another skin is put on at once.
 */
Image {
    id: skin

    property int number ///< 0: the plain dice
    readonly property RemoteImage picture: RemoteImage { kind: AssetLoader.CoverTexture; number: skin.number > 0 ? skin.number : "" }

    source: picture.source
    asynchronous: status !== Image.Ready
    mipmap: true
    visible: false
}
