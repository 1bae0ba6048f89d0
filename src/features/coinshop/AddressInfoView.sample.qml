import Brisundal.Coinshop

AddressInfoView {
    readonly property SampleGoods made: SampleGoods { }

    dialog: VelmoraAddressInfoDialog { open: true }
    address: made.work
}
