import QtQuick
import Brisundal.Kit
import Brisundal.Tutorial

/** Over the tutorials' character: what a beginner can do at any time, change the language or skip the match. */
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
