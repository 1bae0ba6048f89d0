import Brisundal.Coinshop

AddressFormView {
    readonly property SampleGoods made: SampleGoods { }

    dialog: VelmoraAddressEditDialog { open: true }
    address: made.home
}
