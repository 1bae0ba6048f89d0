import QtQuick3D
import Brisundal.Content

/** A dice cover as the skin of a die. The plain one stands in until it has arrived. */
Texture {
    id: skin

    property int number ///< 0: the plain dice
    readonly property RemoteImage picture: RemoteImage { kind: AssetLoader.CoverTexture; number: skin.number > 0 ? skin.number : "" }

    source: picture.source
    generateMipmaps: true
    mipFilter: Texture.Linear
}
