import QtQuick
import Brisundal.Board

/** The scene "SnakeLadder". */
BoardTable {
    play: SnakeLadderGameplayManager { }
}
