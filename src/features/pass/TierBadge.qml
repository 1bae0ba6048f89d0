import QtQuick
import Brisundal.Data
import Brisundal.Kit

/** The number of a tier. One that is passed is golden. */
Item {
    id: badge

    property int number
    property bool passed: false
    readonly property Ground ground: passed ? Theme.reward : Theme.disabled

    width: 104
    height: 104

    Rectangle {
        anchors.centerIn: parent
        width: 92
        height: 92
        radius: 22
        rotation: 45
        antialiasing: true
        color: badge.ground.low
        border { width: 6; color: badge.ground.rim }
    }
    GameText {
        anchors.fill: parent
        text: Texts.number(badge.number)
        color: badge.ground.text
        font.pixelSize: 46
        fontSizeMode: Text.FixedSize
        wrapMode: Text.NoWrap
    }
}
