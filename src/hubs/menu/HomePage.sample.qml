import QtQuick
import Brisundal.Kit
import Brisundal.Menu

/** With everything that a home page can have, between the header and the tabs. */
Item {
    id: sample

    readonly property var variants: ["typical", "extreme", "empty"]
    property string variant
    readonly property bool extreme: variant === "extreme"

    function player(name, avatar, more = {}) {
        return Object.assign({ name, level: "7", layers: avatar.split(" ").map((part) => "avatar/" + part), picture: "", clanLogo: -1, premium: false, me: false }, more)
    }
    function game(opponent, state, timePassed, kind = "") { return { opponent, state, timePassed, kind, canOpen: true } }

    readonly property var me: extreme ? player("Alexandrina Konstantinova", "complete_2", { level: "120", clanLogo: 3, premium: true })
        : player("Mina", "face_1 eye_2 mouth_3 hair_4 accessory_1")
    readonly property var games: [
        game(player("Deniz", "face_2 eye_1 mouth_1 hair_7 accessory_3"), "continue", 120),
        game(player("Bartholomew Featherstone", "face_4 eye_3 mouth_2 hair_10", { premium: true, level: "88" }), "continue", 7200, "Challenge"),
        game({ name: "…", level: "1", layers: [], picture: "search", clanLogo: -1, premium: false, me: false }, "view", 86400 * 3),
        game(player("سارا", "face_5 eye_5 mouth_5 hair_2 accessory_7"), "waiting", 40)
    ]

    HomePage {
        anchors { fill: parent; topMargin: header.height; bottomMargin: tabs.height }
        card: sample.me
        diceCover: 0
        rows: sample.variant === "empty" ? [] : sample.games
        canPlay: sample.variant !== "empty"
    }
    MenuHeader {
        id: header
        width: parent.width
        card: sample.me
        gems: sample.extreme ? 12345678 : 250
        tickets: sample.extreme ? 99999 : 3
        level: sample.me.level
        levelProgress: 0.6
        levelText: sample.extreme ? "2450/2500" : "60/100"
    }
    TabBar {
        id: tabs
        anchors { left: parent.left; right: parent.right; bottom: parent.bottom }
        counts: sample.extreme ? [3, 12, 0, 128, 1] : [3, 0, 0, 1, 0]
    }
}
