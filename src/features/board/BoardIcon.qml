import QtQuick
import Brisundal.Board
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Menu

/** The board event on the home page. Its tokens fly here. */
RailIcon {
    objectName: "boardEvent"
    visible: entry.shown
    picture: "board_box"
    ground: BoardLooks.jungle
    endTime: entry.endTime
    caption: entry.finished ? Texts.of("snake_and_ladder_end_tournament") : ""
    count: entry.finished ? 1 : 0
    stirs: !entry.receiving
    onClicked: entry.open()

    SnakeLadderMenuIcon { id: entry }
    FlightTarget { resource: "snakeAndLadderToken" }
}
