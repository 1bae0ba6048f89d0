import QtQuick
import Brisundal.Diceworld
import Brisundal.Levels

DiceWorldScene {
    id: sample

    readonly property var variants: ["first", "long", "locked", "gift", "end"]
    property string variant: "first"

    function look(master, picture) { return Qt.resolvedUrl("../../../assets/content/master/addressables/great_voyage/" + master + "/" + picture + ".png") }

    world: SampleLevelMap {
        readonly property var ends: [4, 9, 14, 19, 25, 31, 37, 43, 50]
        readonly property var seasons: ends.map((lastLevel, index) => ({
            master: 19 + index, firstLevel: (ends[index - 1] ?? 0) + 1, lastLevel, gift: card("gem", 200),
            labels: Array.from({ length: lastLevel - (ends[index - 1] ?? 0) }, (_, level) => level % 3 === 2 ? "ice" : ""),
            figure: sample.look(19 + index, "figure"), home: sample.look(19 + index, "home")
        }))
        readonly property int albumId: 3
        readonly property real passed: ({ first: 1, long: 47, locked: 5, gift: 9, end: 50 })[sample.variant]
        readonly property real glide: -1
        readonly property int season: ({ first: 0, long: 8, locked: 1, gift: 1, end: 9 })[sample.variant]
        property int shown: sample.variant === "locked" ? 4 : Math.min(8, season)
        readonly property var levelPrize: ended ? undefined : card("gem", 12)
        readonly property int hint: ({ first: DiceWorld.MasterHint, long: DiceWorld.PrizeHint })[sample.variant] ?? DiceWorld.NoHint
        readonly property int gift: sample.variant === "gift" ? DiceWorld.Closed : DiceWorld.NoGift
        readonly property bool beckons: sample.variant === "first"
        ended: sample.variant === "end"
        currency: sample.variant === "first" ? "free" : sample.variant === "long" ? "gem" : "ticket_world"
        signal changed
        signal masterPlays(string mood)
    }
}
