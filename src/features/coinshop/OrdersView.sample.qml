import Brisundal.Coinshop

OrdersView {
    readonly property var variants: ["some", "none"]
    property string variant
    readonly property SampleGoods made: SampleGoods { assets: Qt.resolvedUrl("../../../assets") }

    dialog: VelmoraPurchaseListDialog { open: true }
    orders: variant === "none" ? [] : [["gold_hoodie", "Champion’s hoodie", 1], ["red_mug", "Red mug", 5], ["dice", "Pair of dice", 11]]
        .map(([file, name, marks]) => ({ good: made.good(file, name, 0, 1), marks, price: 5000, trackingNumber: "620001230001" }))
}
