import QtQuick
import Brisundal.Kit
import Brisundal.Rewards
import Brisundal.Tutorial

/**
 * What lies over the tutorials' character: its victory, and what a beginner can do at any time, change the language or skip
 * the match.
 */
Item {
    id: corner

    component Corner: IconButton {
        x: 16
        y: 16
        visible: scale > 0
        Behavior on scale { NumberAnimation { duration: Theme.quick; easing.type: Easing.OutBack } }
    }
    readonly property bool free: !Dialogs.showing && !Loading.faded

    LayoutMirroring.enabled: false

    Loader {
        id: confetti
        active: NewNewMainTutorialManager.tableLaid
        anchors.fill: parent
        sourceComponent: Confetti { }
    }
    Connections {
        target: NewNewMainTutorialManager
        function onCheered() { confetti.item.burst() }
    }
    Corner {
        objectName: "tutorial language"
        picture: "globe"
        scale: corner.free && NewNewMainTutorialManager.offersLanguages ? 1 : 0
        onClicked: NewNewMainTutorialManager.onClickedChangeLanguage()
    }
    Corner {
        objectName: "tutorial skip"
        picture: "skip"
        scale: corner.free && NewNewMainTutorialManager.skippable ? 1 : 0
        onClicked: NewNewMainTutorialManager.showSkipTutorial()
    }
}
