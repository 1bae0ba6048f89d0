import QtQuick
import Brisundal.Data
import Brisundal.Kit

/** A level on the arc. It swells as it comes to the top; a jackpot is golden and has a star. */
Plate {
    id: step

    property int level
    property real away ///< in levels, from the one that is played
    property bool special

    width: 112
    height: 112
    radius: 56
    depth: 6
    ground: special ? Theme.reward : Math.abs(away) < 0.5 ? Theme.go : Theme.neutral
    scale: 1 + 0.35 * Math.max(0, 1 - Math.abs(away))
    opacity: away < -0.5 ? 0.7 : 1

    Picture { visible: step.special; name: "star"; size: 60; y: -22; anchors { right: parent.right; rightMargin: -14 } }
    GameText {
        anchors { fill: parent; margins: 12 }
        text: Texts.number(step.level)
        color: step.ground.text
        font.pixelSize: Theme.large
        wrapMode: Text.NoWrap
    }
}
