import Brisundal.Content

/** The dice master of that `number`. */
RemotePicture {
    kind: AssetLoader.DiceMaster
}
