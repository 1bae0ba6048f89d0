import QtQuick
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Match
import Brisundal.Practice
import Brisundal.Tutorials

/** The practice levels: a family is chosen, its members take turns, and each plays a short level on a board of its own. */
Item {
    id: scene
    objectName: "practice"

    property var tutorial: NewTutorialStateManager
    property var match: Match
    readonly property var speech: tutorial.mainDialog
    readonly property bool plays: tutorial.view === NewTutorialStateManager.GameplayView

    /** The same face with laughing eyes and a laughing mouth. */
    function gladden(layers) {
        return layers.map((layer) => layer.replace(/eye_.*/, "eye_3").replace(/mouth_.*/, "mouth_1"))
    }
    function back() { tutorial.onClickBack() }

    Component.onCompleted: tutorial.open()

    IntroductionView {
        visible: scene.tutorial.view === NewTutorialStateManager.IntroductionView
        tutorial: scene.tutorial
        anchors.fill: parent
    }
    LevelsView {
        visible: scene.tutorial.view === NewTutorialStateManager.LevelsView
        tutorial: scene.tutorial
        anchors.fill: parent
    }
    Loader {
        active: scene.plays
        anchors.fill: parent
        sourceComponent: GameplayScene { match: scene.match }
    }
    MouseArea { // a tap anywhere goes on
        objectName: "practice speech"
        anchors { fill: parent; topMargin: 190 } // where the way out is
        enabled: scene.speech.takesTaps
        onPressed: (press) => {
            Sound.play("Click")
            scene.speech.displayNextDialog()
            press.accepted = false // it may do already what is asked for
        }
    }
    TutorialBubble {
        id: bubble
        opacity: scene.speech.shown ? 1 : 0
        visible: opacity > 0
        x: Theme.gap
        y: scene.plays ? 210 : parent.height - 40 - height
        width: parent.width - 2 * Theme.gap
        text: scene.speech.text // makes it jump with each line
        words: text
        letters: scene.speech.characterIndex
        layers: scene.speech.happy ? scene.gladden(guide) : guide
        readonly property var guide: scene.tutorial.mainCharacters[0]?.layers ?? []
        Behavior on opacity { NumberAnimation { duration: Theme.quick } }

        Picture { // the line is complete
            name: "play"
            size: 76
            mirror: Texts.rightToLeft
            visible: scene.speech.nextPointer
            anchors { right: parent.right; rightMargin: 16; bottom: parent.bottom; bottomMargin: -30 }
            SequentialAnimation on scale {
                running: scene.speech.nextPointer
                loops: Animation.Infinite
                NumberAnimation { from: 1; to: 1.25; duration: Theme.calm }
                NumberAnimation { from: 1.25; to: 1; duration: Theme.calm }
            }
        }
    }
    Rectangle { // hides how one view gives way to another
        anchors.fill: parent
        color: Theme.night
        opacity: scene.tutorial.loading ? 1 : 0
        visible: opacity > 0
        Behavior on opacity { NumberAnimation { duration: Theme.calm } }
        Spinner { anchors.centerIn: parent; size: 200 }
    }
}
