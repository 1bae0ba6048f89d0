import QtQuick
import Brisundal.Coinshop
import Brisundal.Data
import Brisundal.Kit

PageFrame {
    id: view

    property var orders: dialog.orders

    objectName: "orders"
    title: Texts.of("order_list")
    ground: CoinGrounds.shelf

    ScrollList {
        id: list
        anchors { fill: parent; leftMargin: 12; rightMargin: 12 }
        model: view.orders
        emptyPicture: "parcel"
        emptyText: Texts.of("no_orders")
        delegate: VelmoraPurchaseItem {
            required property int index
            required property var modelData
            order: modelData
            width: list.rowWidth
            onAddressWanted: view.dialog.showAddress(index)
        }
    }
}
