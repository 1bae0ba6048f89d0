import QtQuick
import Brisundal.Data
import Brisundal.Profile

ProfileView {
    readonly property var variants: ["own", "topLevel", "other", "waiting"]
    property string variant
    readonly property bool atTop: variant === "topLevel"

    dialog: DialogProfile {
        open: true
        tab: variant === "other" ? DialogProfile.Collection : DialogProfile.Statistics
        info: variant === "waiting" ? ({}) : ({
            id: 1234567, mine: variant !== "other", age: Texts.of("and", Texts.amount(2, "year"), Texts.amount(11, "month")),
            diceCover: 1, exp: 340, levelExp: atTop ? 0 : 1200, levelReward: atTop ? 0 : 25,
            card: { name: atTop ? "UnstoppableDiceCaptain" : variant === "own" ? "Mina" : "Bartholomew Featherstone", level: Texts.number(12), picture: "", clanLogo: -1, premium: false, me: false,
                layers: ["avatar/face_1", "avatar/eye_5", "avatar/mouth_0", "avatar/hair_8"] }
        })
        stats: variant === "waiting" ? ({}) : ({
            online_games: { total_games: 1280, total_score: 12345678, game_average: 7, total_tournaments: 31, left_games: 2 },
            rules: { three: 96, four: 71, full_house: 83, small_straight: 100, large_straight: 64, quorvo: 33 },
            prize_ladder: { tournaments: 12, games_played: 140 }, prize_window: { tournaments: 0, games_played: 0 }
        })
        collection: ({ owned: [7, 19, 1], total: [18, 27, 3] })
    }
}
