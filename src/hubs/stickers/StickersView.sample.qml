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
        property int shownPack: sample.variant === "pack" ? 1 : -1
        property int offeredPack: sample.variant === "buy" ? 2 : -1
        function showPack(pack) { shownPack = pack }
        function offer(pack) { offeredPack = pack }
        function onClickSticker(index) { }
        function onClickBuy() { }
        function close() { }
    }
}
