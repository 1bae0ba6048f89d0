import QtQuick

/** All text that a player reads. It is plain text, whoever wrote it, and stays within its width. */
Text {
    color: Theme.text
    font.family: GameFont.name
    font.weight: Font.Bold
    font.pixelSize: Theme.normal
    textFormat: Text.PlainText
    horizontalAlignment: Text.AlignHCenter
    verticalAlignment: Text.AlignVCenter
    wrapMode: Text.Wrap
    fontSizeMode: Text.Fit
    minimumPixelSize: 26
}
