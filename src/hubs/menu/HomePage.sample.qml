import QtQuick
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Menu

/** Between the header and the tabs: with nothing, with a little, and with dummies in every place that it has. */
Item {
    id: sample

    readonly property var variants: ["typical", "extreme", "options", "empty"]
    property string variant
    readonly property bool full: variant === "extreme" || variant === "options"
    readonly property bool some: variant !== "empty"

    function player(name, avatar, more = {}) {
        return Object.assign({ name, level: Texts.number(7), layers: avatar.split(" ").map((part) => "avatar/" + part), picture: "", clanLogo: -1, premium: false, me: false }, more)
    }
    function game(opponent, state, seconds, kind = "") {
        return { opponent, state, lastMove: RunningGames.now - 1000 * seconds, kind, view: "Menu/GameCard" }
    }
    function banner(title, picture) { return { view: Qt.resolvedUrl("BannerCard.sample.qml"), properties: { title, picture } } }
    function hours(count) { return new Date(Date.now() + count * 3.6e6) }

    readonly property var me: full ? player("Alexandrina Konstantinova", "complete_2", { level: Texts.number(1204), clanLogo: 3, premium: true })
        : player("Mina", "face_1 eye_2 mouth_3 hair_4 accessory_1")

    Component.onCompleted: {
        MenuHub.optionsOpen = variant === "options"
        page.rows = !some ? [] : [
            Object.assign(game(player("Deniz", "face_2 eye_1 mouth_1 hair_7 accessory_3", { clanLogo: 5 }), "continue", 120), { booster: { multiplier: 5, gemCost: 10, index: 1 } }),
            game(player("Bartholomew Featherstone", "face_4 eye_3 mouth_2 hair_10", { premium: true, level: Texts.number(88) }), "continue", 7200, "Challenge"),
            game(player("سارا", "face_5 eye_5 mouth_5 hair_2 accessory_7"), "waiting", 40),
            game({ name: "…", level: Texts.number(1), layers: [], picture: "search", clanLogo: -1, premium: false, me: false }, "view", 86400 * 3)
        ]
    }

    HomePage {
        id: page
        anchors { fill: parent; topMargin: header.height; bottomMargin: tabs.height }
        card: sample.me
        diceCover: 0
        canPlay: true
        canBegin: true
        banners: sample.full ? [sample.banner("Winter Cup", "trophy"), sample.banner("Ladder", "ladder"), sample.banner("Duel", "duel")] : []
        wallet: HeaderCounter { visible: sample.full; width: 280; picture: "coin"; held: 128500 }
        progress: GoalCard { visible: sample.full; width: 576; picture: "token_pass"; text: "Season of the deep"; progress: 340; count: 500 }
        leftRail: [
            RailIcon { visible: sample.some; picture: "gems_5"; ground: Theme.special; endTime: sample.hours(5.4); count: 1 },
            RailIcon { visible: sample.full; picture: "chest_gold"; ground: Theme.neutral; endTime: sample.hours(60) },
            RailIcon { visible: sample.full; picture: "piggy"; ground: Theme.go; caption: Texts.number(1250) },
            RailIcon { visible: sample.full; picture: "video" }
        ]
        rightRail: [
            RailIcon { visible: sample.full; picture: "token_snake"; ground: Theme.go; endTime: sample.hours(0.2); count: 12 },
            RailIcon { visible: sample.some; picture: "gift"; requiredLevel: 12 },
            RailIcon { visible: sample.full; picture: "globe"; caption: Texts.of("events") },
            RailIcon { visible: sample.full; picture: "ticket_golden"; ground: Theme.special; endTime: sample.hours(23) }
        ]
        goals: [
            GoalCard { visible: sample.some; picture: "calendar"; text: sample.full ? "Win five games together with your clan" : "Roll three sixes"; progress: 3; count: 10 },
            GoalCard { visible: sample.full; picture: "token_win"; text: "Win track"; progress: 5; count: 5 }
        ]
        beforePlay: RailIcon { visible: sample.full; picture: "crown"; ground: Theme.neutral; endTime: sample.hours(100) }
        afterPlay: RailIcon { visible: sample.full; picture: "chat"; ground: Theme.neutral; count: 3 }
        options: [
            MenuRow { label: "tutorial"; picture: "question" },
            MenuRow { label: "collectables"; picture: "album" },
            MenuRow { label: "setting"; picture: "settings" },
            MenuRow { label: "support"; picture: "support" },
            MenuRow { offered: sample.full; label: "Coin ranking"; picture: "coin" },
            MenuRow { offered: sample.full; label: "Invite friends"; picture: "friends"; count: 2 }
        ]
    }
    MenuHeader {
        id: header
        width: parent.width
        card: sample.me
        gems: sample.full ? 12345678 : 250
        tickets: sample.full ? 99999 : 3
        level: sample.me.level
        hasShop: sample.some
        beside: LevelBar { fraction: 0.6; text: sample.full ? Texts.outOf(2450, 2500) : Texts.outOf(60, 100) }
    }
    TabBar {
        id: tabs
        anchors { left: parent.left; right: parent.right; bottom: parent.bottom }
        counts: sample.full ? [3, 12, 0, 128, 1] : [3, 0, 0, 1, 0]
    }
}
