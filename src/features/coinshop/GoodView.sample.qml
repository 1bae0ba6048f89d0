import Brisundal.Coinshop

GoodView {
    readonly property var variants: ["typical", "long"]
    property string variant
    readonly property SampleGoods made: SampleGoods { assets: Qt.resolvedUrl("../../../assets") }

    dialog: VelmoraShopItemDetailDialog { open: true }
    good: {
        const camera = made.good("camera", "Instant camera", 9000, 4)
        if (variant === "long") camera.description = Array(12).fill(camera.description[0])
        return camera
    }
}
