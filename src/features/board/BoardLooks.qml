pragma Singleton
import QtQuick
import Brisundal.Kit

/** The lands through which the boards lead: a jungle, a desert, a glacier. Further boards begin again. */
QtObject {
    readonly property Ground wood: Ground { high: "#c27a3e"; low: "#8f4a22"; rim: "#f0b878"; edge: "#54260f" }
    readonly property Ground jungle: Ground { high: "#17845a"; low: "#0c5a44"; rim: "#8fe6a0"; edge: "#063528" }
    readonly property Ground thicket: Ground { high: "#0b5140"; low: "#08402f"; rim: "#3fae7a"; edge: "#04241b" }
    readonly property var lands: [
        { tiles: ["#fff6d6", "#bfe98a", "#fff6d6", "#8fdba6"], sky: "#15774f", ground: "#062e2a", plant: "board_jungle" },
        { tiles: ["#fff3d9", "#ffd27a", "#fff3d9", "#ffb48a"], sky: "#b8532a", ground: "#48183a", plant: "board_desert" },
        { tiles: ["#f6fbff", "#a8dcff", "#f6fbff", "#cdbfff"], sky: "#2a62c4", ground: "#171456", plant: "board_glacier" }
    ]

    function landOf(board: int): var { return lands[board % lands.length] }
}
