import QtQuick
import Brisundal.Coinshop
import Brisundal.Data
import Brisundal.Kit

DialogFrame {
    id: view

    property var address: dialog.address

    objectName: "addressInfo"
    title: Texts.of("delivery_address")
    ground: CoinGrounds.shelf
    closeButton: true

    VelmoraAddressPanel { address: view.address; width: parent.width }
}
