import QtQuick
import Brisundal.Kit

/** Declared in a text, it keeps the confetti away from the letters. */
Rectangle {
    z: -1
    anchors.centerIn: parent
    width: parent.contentWidth + parent.font.pixelSize * 0.8
    height: parent.contentHeight
    radius: Math.min(height / 2, Theme.radius)
    color: Theme.bar.low
}
