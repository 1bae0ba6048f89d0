import QtQuick
import Brisundal.Pass

/** All that the pass shows on the screens of others. */
Item {
    function pass(more) { return Object.assign({ running: true, unclaimed: 0, call: "", showsWheel: false, progress: 0.4, endTime: new Date(Date.now() + 5e6) }, more) }

    Column {
        y: 100
        anchors.horizontalCenter: parent.horizontalCenter
        spacing: 50
        PassBar { pass: parent.parent.pass({}) }
        PassBar { pass: parent.parent.pass({ unclaimed: 12, call: "battle_pass_claim" }) }
        PassBar { pass: parent.parent.pass({ call: "spin_wheel", showsWheel: true, progress: 1 }) }
        PassShopRow { price: 49000 }
        Row {
            spacing: 40
            Repeater { model: [-1, 0, 12]; PassMark { required property int modelData; cell: ({ rule: { score: modelData, preview: -1 } }) } }
        }
        ResultPass { shown: true; gain: 40 }
    }
}
