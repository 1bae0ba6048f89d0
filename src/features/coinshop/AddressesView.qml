import QtQuick
import Brisundal.Coinshop
import Brisundal.Data
import Brisundal.Kit

PageFrame {
    id: view

    property var addresses: dialog.addresses

    objectName: "addresses"
    title: Texts.of("addresses")
    ground: CoinGrounds.shelf

    ScrollList {
        id: list
        anchors { fill: parent; leftMargin: 12; rightMargin: 12; bottomMargin: add.height + 2 * Theme.margin }
        model: view.addresses
        emptyPicture: "map_pin"
        emptyText: Texts.of("no_address")
        delegate: Plate {
            id: row
            required property var modelData
            width: list.rowWidth
            height: label.height + Theme.touch + 3 * Theme.gap + depth
            ground: modelData.chosen ? CoinGrounds.shelf : Theme.bar

            VelmoraAddressPanel { id: label; address: row.modelData; x: Theme.gap; y: Theme.gap; width: parent.width - 2 * x }
            Row {
                anchors { top: label.bottom; topMargin: Theme.gap; left: label.left }
                spacing: Theme.gap
                GameButton {
                    objectName: "select"
                    width: label.width - 2 * (Theme.touch + parent.spacing)
                    enabled: !row.modelData.chosen
                    text: Texts.of(enabled ? "deliver_here" : "address_chosen")
                    picture: enabled ? "" : "check"
                    ground: Theme.go
                    textSize: Theme.normal
                    onClicked: view.dialog.select(row.modelData.id)
                }
                IconButton { objectName: "edit"; picture: "pencil"; onClicked: view.dialog.edit(row.modelData.id) }
                IconButton { objectName: "delete"; picture: "bin"; ground: Theme.stop; onClicked: view.dialog.remove(row.modelData.id) }
            }
        }
    }
    GameButton {
        id: add
        anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: Theme.margin }
        width: 760
        text: Texts.of("new_address")
        picture: "plus"
        ground: Theme.reward
        onClicked: view.dialog.add()
    }
}
