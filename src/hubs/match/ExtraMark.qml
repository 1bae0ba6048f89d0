import QtQuick
import Brisundal.Data
import Brisundal.Kit

/** A further five of a kind has earned 50 points more than the cell shows. */
Rectangle {
    width: label.implicitWidth + 20
    height: 44
    radius: 22
    color: Theme.special.low
    border { width: 3; color: Theme.text }

    GameText {
        id: label
        anchors.centerIn: parent
        text: Texts.digits("+50")
        font.pixelSize: Theme.tiny
        fontSizeMode: Text.FixedSize
        wrapMode: Text.NoWrap
    }
}
