import Brisundal.Coinshop

OrderView {
    readonly property var variants: ["chosen", "none"]
    property string variant
    readonly property SampleGoods made: SampleGoods { assets: Qt.resolvedUrl("../../../assets") }

    dialog: VelmoraShopPurchaseDialog { open: true }
    good: made.good("gold_hoodie", "Champion’s hoodie", 5000, 3)
    address: made.home
    delivery: variant === "none" ? VelmoraShopPurchaseDialog.NoAddress : VelmoraShopPurchaseDialog.Chosen
}
