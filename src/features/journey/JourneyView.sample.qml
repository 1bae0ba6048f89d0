import QtQuick
import Brisundal.Journey

JourneyView {
    id: sample

    readonly property var variants: ["seabed", "midway", "surface"]
    property string variant
    readonly property real reached: variant === "surface" ? 7 : variant === "midway" ? 3.5 : 0

    function card(picture, amount) {
        return { picture: picture, layers: [], remoteKind: -1, remoteNumber: -1, amount: amount, label: "", copies: 1 }
    }
    function feature(type, picture, prizes) {
        return { title: "feature_" + type + "_title", picture: picture, hasInfo: !!prizes, prizes: prizes ?? [] }
    }

    journey: QtObject {
        property int moveTime: 0
        property real focus: Math.max(1, Math.ceil(sample.reached))
        property real progress: sample.reached
        property real submarine: sample.reached
        property int level: sample.variant === "surface" ? 30 : sample.variant === "midway" ? 6 : 1
        property bool away: false
        property var lines: [0.5, 3.5, 4.33, 4.67]
        property var gained: rocks.map((rock, index) => index + 1 <= sample.reached)
        property var veiled: rocks.map(rock => false)
        property var rocks: [
            { level: 3, cards: [card("gem", 15)], feature: feature("giftGrab", "gift") },
            { level: 4, cards: [card("token_dice", 3)], feature: feature("piggy", "piggy") },
            { level: 5, cards: [card("gem", 25)], feature: feature("tournament1", "trophy", []) },
            { level: 7, cards: [], feature: feature("newUserTournamentSilver", "cup_2", ["gem", "coin", "chest_gold"]) },
            { level: 10, cards: [card("gem", 1200), card("ticket", 2), card("token_dice", 8), card("chest_gold", 0)] },
            { level: 11, cards: [card("gem", 140)] },
            { level: 30, cards: [card("token_dice", 12)], feature: feature("battlePass", "token_pass") }
        ]
    }
}
