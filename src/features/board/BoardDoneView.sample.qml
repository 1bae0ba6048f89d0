import QtQuick
import Brisundal.Board
import Brisundal.Data

BoardDoneView {
    readonly property var variants: ["board", "last"]
    property string variant

    dialog: BoardDialog {
        open: true
        last: variant === "last"
        description: Texts.of(variant === "last" ? "board_game_finished" : "board_changed", 2)
    }
}
