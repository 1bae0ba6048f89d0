import Brisundal.Coinshop

SoldOutView {
    readonly property SampleGoods made: SampleGoods { assets: Qt.resolvedUrl("../../../assets") }

    dialog: VelmoraShopEmptyDialog { open: true }
    good: made.good("gold_dice", "Golden dice", 1500, 0)
}
