import QtQuick

/** The real packs are content; some of the game's own pictures stand in for them. */
StickersView {
    id: sample

    readonly property var variants: ["pack", "catalogue", "buy"]
    property string variant: "pack"

    function made(id, price, owned, names) {
        const pictures = names.split(" ").filter((name) => name).map((name) => "qrc:/assets/pictures/" + name + ".svg")
        return { id, price, owned, name: "stickers_title", header: pictures[0] ?? "", pictures }
    }

    dialog: QtObject {
        property bool open: true
        property bool top: true
        property var packs: [sample.made(1, 0, true, "victory defeat duel waiting check heart fire crown trophy"),
            sample.made(2, 1250, false, "star gem gift coin piggy_full lightning crown dice"), sample.made(3, 60, false, "")]
        property var ownedPacks: packs.slice(0, 1)
        property var shownPack: sample.variant === "pack" ? packs[0] : null
        property var offeredPack: sample.variant === "buy" ? packs[1] : null
        function showPack(id) { shownPack = packs.find((pack) => pack.id === id) }
        function offer(id) { offeredPack = packs.find((pack) => pack.id === id) }
        function onClickSticker(index) { }
        function onClickBuy() { }
        function close() { }
    }
}
