import QtQuick

/** Somebody's name, on two lines where room is scarce. A word is only broken if it would be cut off. */
GameText {
    id: name

    wrapMode: longest.advanceWidth > width ? Text.Wrap : Text.WordWrap
    lineHeight: 0.8
    elide: Text.ElideRight

    TextMetrics {
        id: longest
        font { family: name.font.family; weight: name.font.weight; pixelSize: name.minimumPixelSize }
        text: name.text.split(" ").reduce((longest, word) => word.length > longest.length ? word : longest)
    }
}
