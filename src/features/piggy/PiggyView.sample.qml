import QtQuick
import Brisundal.Piggy

Item {
    id: sample

    readonly property var variants: ["normal", "full", "over", "lastChance", "steps", "small"]
    property string variant
    readonly property int mode: ({ full: PiggyService.Filled, small: PiggyService.Filled, over: PiggyService.Rest, lastChance: PiggyService.Filled_And_Rest })[variant] ?? PiggyService.Normal
    readonly property bool full: mode === PiggyService.Filled || mode === PiggyService.Filled_And_Rest
    readonly property var piggy: ({ state: mode, full, gems: full ? 300 : variant === "over" ? 190 : 70, minValue: full ? 290 : 150, capacity: 300, onOffer: true, skin: {},
        finishTime: new Date(Date.now() + 5.5e6) })

    PiggyView {
        visible: sample.variant !== "small"
        dialog: PiggyDialog { open: true }
        piggy: sample.piggy
        price: 39000
        explaining: sample.variant === "steps"
    }
    Column {
        visible: sample.variant === "small"
        y: 200
        spacing: 60
        ResultPiggy { shown: true; gain: 30 }
        PiggyMenuIcon { x: 60; piggy: sample.piggy }
        PiggyBanner { x: 60; piggy: sample.piggy }
    }
}
