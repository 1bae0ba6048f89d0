import QtQuick
import Brisundal.Kit
import Brisundal.Match
import Brisundal.Tutorial

/** The match with given dice. At first the game's sign hangs over its character; then the table comes in. */
Item {
    id: scene

    readonly property bool laid: NewNewMainTutorialManager.tableLaid

    /** The back key, when nobody else wants it. */
    function back() { Match.back() }

    Item {
        id: sign
        width: parent.width
        height: parent.height * 0.48
        y: scene.laid ? -height : 0
        visible: y > -height
        Behavior on y { NumberAnimation { duration: Theme.calm; easing.type: Easing.InBack } }

        Rays { size: 1300; anchors.centerIn: logo }
        Picture {
            id: logo
            name: "logo"
            size: Math.min(800, parent.height * 0.8)
            anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom }
        }
        IdleMotion { pause: 2.5; running: !scene.laid; onPlay: wobble.restart() }
        SequentialAnimation {
            id: wobble
            NumberAnimation { target: logo; property: "rotation"; to: -7; duration: 120; easing.type: Easing.OutQuad }
            NumberAnimation { target: logo; property: "rotation"; to: 0; duration: 900; easing { type: Easing.OutElastic; amplitude: 1.6 } }
        }
    }
    GameplayScene {
        hasBack: false
        anchors.fill: parent
        visible: scene.laid
        opacity: scene.laid ? 1 : 0
        scale: scene.laid ? 1 : 0.7
        Behavior on opacity { NumberAnimation { duration: Theme.quick } }
        Behavior on scale { NumberAnimation { duration: Theme.calm; easing.type: Easing.OutBack } }
    }
}
