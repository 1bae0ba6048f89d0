import QtQuick
import Brisundal.Introductions
import Brisundal.Kit
import Brisundal.Tutorials

/** Leads from a match to the tutorials. */
PopupRow {
    id: row

    property var menu ///< a MatchMenu

    label: "tutorial"
    picture: "question"
    offered: GameplayTutorialController.offersTutorial
    onClicked: {
        menu.open = false
        GameplayTutorialController.onClickedTutorial()
    }

    Connections {
        target: GameplayTutorialController
        function onMenuReacts() { row.menu.react() }
        function onMenuHintDue() { row.menu.explain("inGame_menu_button_tutorial_hint") }
    }
    Connections { // one hint at a time
        target: TutorialDialog
        function onChanged() { if (TutorialDialog.shown) row.menu.hint = "" }
    }
}
