import QtQuick
import Brisundal.Content

/** A dice cover as the skin of any number of dice. The plain one stands in until it has arrived. */
Image {
    id: skin

    property int number ///< 0: the plain dice
    readonly property RemoteImage picture: RemoteImage { kind: AssetLoader.CoverTexture; number: skin.number > 0 ? skin.number : "" }

    source: picture.source
    mipmap: true
    visible: false
}
