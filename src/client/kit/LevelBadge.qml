import QtQuick
import Brisundal.Kit

/** A level, as it sits on the edge of a player's card. */
Rectangle {
    id: badge

    property alias level: label.text
    property int size: 64

    visible: level
    width: Math.max(size, label.implicitWidth + size * 0.45)
    height: size
    radius: size * 0.42
    gradient: Gradient {
        GradientStop { position: 0; color: Theme.special.high }
        GradientStop { position: 1; color: Theme.special.low }
    }
    border { width: Math.max(3, size * 0.07); color: Theme.text }

    GameText {
        id: label
        anchors.centerIn: parent
        font.pixelSize: badge.size * 0.6
        fontSizeMode: Text.FixedSize
        wrapMode: Text.NoWrap
    }
}
