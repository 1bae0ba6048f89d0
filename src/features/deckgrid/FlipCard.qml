import QtQuick
import Brisundal.Kit

/** A playing card, which turns over. What is declared in it lies on its face. */
Item {
    id: card

    property bool faceUp: true
    property string back: "card_back" ///< a picture
    property color paper: Theme.paper.low
    property color trim: "#d9a441"
    property real spin: 0 ///< degrees, for who turns it by hand
    property real flip: faceUp ? 0 : 180
    default property alias content: face.data

    readonly property real turn: Math.max(flip, spin)
    readonly property real radius: width * 0.09

    width: 200
    height: width * 1.45
    transform: Scale {
        origin { x: card.width / 2; y: card.height / 2 }
        xScale: Math.abs(Math.cos(card.turn * Math.PI / 180))
        yScale: 1 + 0.12 * Math.abs(Math.sin(card.turn * Math.PI / 180))
    }
    Behavior on flip { id: flipping; NumberAnimation { duration: flipping.targetValue > 0 ? 0 : Theme.calm; easing.type: Easing.InOutQuad } }

    Rectangle {
        id: face
        visible: card.turn < 90
        anchors.fill: parent
        radius: card.radius
        antialiasing: true
        border { width: 4; color: Theme.outline }
        gradient: Gradient {
            GradientStop { position: 0; color: Qt.lighter(card.paper, 1.15) }
            GradientStop { position: 1; color: card.paper }
        }
        Rectangle {
            anchors { fill: parent; margins: card.width * 0.06 }
            radius: card.radius / 2
            color: "transparent"
            border { width: 3; color: card.trim }
        }
    }
    Picture { visible: !face.visible; name: card.back; anchors.fill: parent; fillMode: Image.Stretch }
}
