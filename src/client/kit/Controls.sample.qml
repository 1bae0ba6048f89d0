import QtQuick
import Brisundal.Data
import Brisundal.Kit

Column {
    id: sample

    function after(seconds) { return new Date(Date.now() + seconds * 1000) }

    anchors { fill: parent; margins: Theme.margin; topMargin: 80 }
    spacing: 64

    Tabs {
        model: [{ text: Texts.of("dices"), picture: "dice" }, { text: Texts.of("masters"), badge: 3 }, { text: Texts.of("albums") }]
        onChosen: (index) => current = index
    }
    Flow {
        width: parent.width
        spacing: 40
        PriceButton { price: 50; oldPrice: 80; affordable: true }
        PriceButton { price: 12500 }
        PriceButton { currency: "free"; Shine { pause: 0.5 } }
        PriceButton { currency: "money"; price: 49000; oldPrice: 99000; width: 440 }
        PriceButton { currency: "ticket_road"; price: 1; text: Texts.of("play"); Glow {} }
        PriceButton { currency: "ad" }
        PriceButton { currency: "coin"; price: 300; enabled: false }
    }
    GameProgress { width: parent.width; value: 340; total: 1200; picture: "experience" }
    GameProgress { width: parent.width; height: 48; value: 5; total: 5; ground: Theme.reward }
    Row {
        spacing: Theme.gap
        CountDownLabel { targetTime: sample.after(3725); label: "to_end" }
        CountDownLabel { targetTime: sample.after(3 * 86400) }
    }
    Row {
        spacing: Theme.gap
        Toggle { on: true }
        Toggle {}
    }
    Pager {
        id: pager
        width: parent.width
        height: 380
        arrows: true
        current: 1
        model: ["chest_silver", "chest_gold", "chest_ruby", "piggy"]
        delegate: Item {
            required property string modelData
            width: pager.width
            height: pager.height
            Rays { size: 380; anchors.centerIn: parent }
            Picture { name: parent.modelData; size: 260; anchors.centerIn: parent }
        }
    }
}
