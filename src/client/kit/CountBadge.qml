import QtQuick
import Brisundal.Data
import Brisundal.Kit

/** A red count of news. It pops when there is more, and goes when there is nothing. */
RoundedBox {
    id: badge

    property int count
    property alias text: label.text ///< where it isn't simply the count

    visible: count > 0
    width: Math.max(height, label.implicitWidth + 28)
    height: 60
    radius: height / 2
    color: Theme.stop.low
    border { width: 5; color: Theme.text }
    transform: Scale { id: swell; origin { x: badge.width / 2; y: badge.height / 2 } yScale: xScale }
    onCountChanged: if (visible) pop.restart()

    GameText {
        id: label
        anchors.centerIn: parent
        text: Texts.number(badge.count)
        font.pixelSize: Theme.small
        fontSizeMode: Text.FixedSize
        wrapMode: Text.NoWrap
    }
    NumberAnimation {
        id: pop
        target: swell
        property: "xScale"
        from: 0.3
        to: 1
        duration: Theme.calm
        easing.type: Easing.OutBack
        easing.overshoot: 3
    }
}
