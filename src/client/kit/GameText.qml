import QtQuick

/**
 * All text that a player reads. It is plain text, whoever wrote it, and stays within its width: it gets smaller before a
 * word would be broken. Only what players write at length takes `Text.Wrap`, as one of them may type a word without end.
 */
Text {
    color: Theme.text
    font.family: GameFont.name
    font.weight: Font.Bold
    font.pixelSize: Theme.normal
    textFormat: Text.PlainText
    horizontalAlignment: Text.AlignHCenter
    verticalAlignment: Text.AlignVCenter
    wrapMode: Text.WordWrap
    fontSizeMode: width > 0 ? Text.Fit : Text.FixedSize // Qt lays one that doesn't fit out forty times: it needs its place first
    minimumPixelSize: 26
}
