import QtQuick
import Brisundal.Kit
import Brisundal.Match
import Brisundal.Tutorial

/** The match with given dice. At first only its character is there; then the table comes in. */
Item {
    id: scene

    readonly property bool laid: NewNewMainTutorialManager.tableLaid

    /** The back key, when nobody else wants it. */
    function back() { Match.back() }

    GameplayScene {
        anchors.fill: parent
        visible: scene.laid
        opacity: scene.laid ? 1 : 0
        scale: scene.laid ? 1 : 0.7
        Behavior on opacity { NumberAnimation { duration: Theme.quick } }
        Behavior on scale { NumberAnimation { duration: Theme.calm; easing.type: Easing.OutBack } }
    }
}
