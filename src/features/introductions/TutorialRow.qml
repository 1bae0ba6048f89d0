import QtQuick
import Brisundal.Introductions
import Brisundal.Kit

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
}
