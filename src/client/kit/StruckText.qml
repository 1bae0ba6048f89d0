import QtQuick
import Brisundal.Kit

/** A price that holds no more. Its line is slanted: a level one would hide the zeros of Persian and Arabic, which are dots. */
GameText {
    id: words

    property color lineColor: Theme.bad

    wrapMode: Text.NoWrap

    Rectangle {
        visible: words.text
        anchors.centerIn: parent
        width: words.contentWidth + 12
        height: 3
        rotation: -Math.atan(24 / width) * 180 / Math.PI
        antialiasing: true
        color: words.lineColor
    }
}
