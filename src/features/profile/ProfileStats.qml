import QtQuick
import Brisundal.Data
import Brisundal.Kit

/** How a player plays, panel by panel. What isn't known yet is a dash. */
Flickable {
    id: page

    property var stats: ({}) ///< in the form of the server's reply

    // A cell is its key, its picture and, where the game has one already, the key of its name.
    readonly property var panels: [
        { title: "stats_online", ground: online, group: "online_games", cells: [["total_games", "dice"], ["total_score", "star"],
            ["game_average", "calendar"], ["total_tournaments", "trophy"], ["left_games", "home"]] },
        { title: "stats_hands", ground: hands, group: "rules", shares: true, cells: [["three", "three_of_a_kind", "threeofakind_title"],
            ["four", "four_of_a_kind", "fourofakind_title"], ["full_house", "full_house", "fullhouse_title"],
            ["small_straight", "small_straight", "smallstraight_title"], ["large_straight", "large_straight", "largestraight_title"],
            ["quorvo", "five_of_a_kind", "quorvo_title"]] },
        { title: "free_game_physical", ground: ladder, group: "prize_ladder", cells: [["tournaments", "ladder"], ["games_played", "dice"]] },
        { title: "free_game_deck_grid", ground: cards, group: "prize_window", cells: [["tournaments", "cards"], ["games_played", "dice"]] }
    ]

    Ground { id: online; high: "#2a6fd0"; low: "#1a4aa2"; rim: "#8cc4ff"; edge: "#0c2566" }
    Ground { id: hands; high: "#7a3bd0"; low: "#4d2198"; rim: "#cfa4ff"; edge: "#2a0f5c" }
    Ground { id: ladder; high: "#12908f"; low: "#0d5568"; rim: "#86f0dc"; edge: "#07323f" }
    Ground { id: cards; high: "#bb2f80"; low: "#741a66"; rim: "#ffa3d4"; edge: "#450d3e" }

    contentHeight: column.height + 2 * Theme.gap
    clip: true

    Column {
        id: column
        x: Theme.margin
        y: Theme.gap
        spacing: 32
        Repeater {
            model: page.panels
            Plate {
                id: panel
                required property var modelData
                width: 984
                height: grid.y + grid.height + 36
                ground: modelData.ground

                GameText {
                    y: 12
                    width: parent.width
                    height: 80
                    text: Texts.of(panel.modelData.title)
                    font.pixelSize: Theme.large
                }
                CentredGrid {
                    id: grid
                    y: 96
                    width: parent.width
                    cellWidth: 304
                    cellHeight: 150
                    spacing: 12
                    Repeater {
                        model: panel.modelData.cells
                        Rectangle {
                            id: cell
                            required property var modelData
                            readonly property var value: page.stats[panel.modelData.group]?.[modelData[0]]
                            width: grid.cellWidth
                            height: grid.cellHeight
                            radius: Theme.radiusSmall
                            color: Qt.alpha(Theme.outline, 0.55)
                            Picture { id: sign; y: 12; anchors { left: parent.left; leftMargin: 16 } name: cell.modelData[1]; size: 80 }
                            GameText {
                                objectName: cell.modelData[0]
                                y: 12
                                anchors { left: sign.right; right: parent.right; margins: 8 }
                                height: 80
                                text: cell.value === undefined ? "-" : panel.modelData.shares ? Texts.of("percent", cell.value) : Texts.number(cell.value)
                                font.pixelSize: Theme.large
                                wrapMode: Text.NoWrap
                            }
                            GameText {
                                anchors { fill: parent; margins: 8; topMargin: 92 }
                                text: Texts.of(cell.modelData[2] ?? "stats_" + cell.modelData[0])
                                color: Theme.textSoft
                                font.pixelSize: Theme.tiny
                                wrapMode: Text.NoWrap
                            }
                        }
                    }
                }
            }
        }
    }
}
