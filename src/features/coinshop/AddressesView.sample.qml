import Brisundal.Coinshop

AddressesView {
    readonly property SampleGoods made: SampleGoods { }

    dialog: VelmoraAddressListDialog { open: true }
    addresses: [made.home, made.work]
}
