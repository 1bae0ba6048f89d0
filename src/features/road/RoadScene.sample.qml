import QtQuick
import Brisundal.Levels
import Brisundal.Road

RoadScene {
    id: sample

    readonly property var variants: ["start", "checkpoint", "jungle", "away", "end"]
    property string variant: "checkpoint"

    road: SampleLevelMap {
        readonly property var ends: [4, 9, 15, 22, 30]
        readonly property var seasons: ends.map((to, index) => ({ from: ends[index - 1] ?? 0, to }))
        readonly property var steps: Array.from({ length: 30 }, (_, index) => ({
            level: index + 1, score: 100 + 5 * index, checkpoint: ends.includes(index + 1), season: ends.findIndex((end) => index < end),
            reward: card(["gem", "token_dice", "chest_gold", "ticket"][index % 4], index % 4 ? 2 : 5 + 50 * index)
        }))
        readonly property real position: ({ start: 0, checkpoint: 8, jungle: 12, away: 9, end: 30 })[sample.variant]
        readonly property real highest: position
        readonly property int gained: position
        readonly property bool steering: false
        ended: sample.variant === "end"
        hasGame: sample.variant === "jungle"
        currency: sample.variant === "start" ? "free" : sample.variant === "away" ? "gem" : "ticket_road"
        signal looksAt(real place)
    }
    Component.onCompleted: road.looksAt(variant === "away" ? 19 : road.position)
}
