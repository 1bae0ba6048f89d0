import Brisundal.Coinshop

GoodView {
    readonly property SampleGoods made: SampleGoods { assets: Qt.resolvedUrl("../../../assets") }

    dialog: VelmoraShopItemDetailDialog { open: true }
    good: made.good("camera", "Instant camera", 9000, 4)
}
