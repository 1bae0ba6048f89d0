import QtQuick
import Brisundal.Kit
import Brisundal.Match
import Brisundal.Solo

/** Gives a solo match up. */
PopupRow {
    property var menu ///< a MatchMenu

    label: "give_up"
    objectName: "quit"
    picture: "white_flag"
    ground: Theme.stop
    offered: Match.quits && Match.canQuit
    onClicked: {
        menu.open = false
        ScoreThresholdController.onClickQuit()
    }
}
