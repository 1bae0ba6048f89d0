import QtQuick
import Brisundal.Kit

/** A bar that fills, with its numbers on it. */
RoundedBox {
    id: bar

    property real fraction ///< from 0 to 1
    property alias text: label.text
    property real textInset: 12 ///< where a picture lies over its beginning
    property Ground ground: Theme.reward

    radius: height / 2
    color: Theme.bar.low
    border { width: 3; color: Theme.bar.rim }

    Rectangle {
        visible: bar.fraction > 0
        anchors { left: parent.left; top: parent.top; bottom: parent.bottom; margins: 6 }
        width: height + (parent.width - 12 - height) * Math.min(1, bar.fraction)
        radius: height / 2
        gradient: Gradient {
            GradientStop { position: 0; color: bar.ground.rim }
            GradientStop { position: 0.4; color: bar.ground.high }
            GradientStop { position: 1; color: bar.ground.low }
        }
        Behavior on width { NumberAnimation { duration: Theme.calm; easing.type: Easing.OutCubic } }
    }
    GameText {
        id: label
        anchors { fill: parent; leftMargin: bar.textInset; rightMargin: 12 }
        font.pixelSize: Theme.tiny
        wrapMode: Text.NoWrap
        style: Text.Outline
        styleColor: Theme.outline
    }
}
