import QtQuick
import Brisundal.Kit

/** A text of any length: as high as it is, and from `mostHeight` on in smaller letters, so that what is below stays in sight. */
GameText {
    id: words

    required property real mostHeight
    property real leastHeight

    height: Math.max(leastHeight, Math.min(unshrunk.implicitHeight, mostHeight))
    wrapMode: Text.Wrap // a web address may be longer than a line
    elide: Text.ElideRight

    GameText {
        id: unshrunk
        visible: false
        width: parent.width
        text: words.text
        font: words.font
        wrapMode: words.wrapMode
        fontSizeMode: Text.FixedSize
    }
}
