import QtQuick
import Brisundal.Coinshop
import Brisundal.Data
import Brisundal.Kit

/** An order, and the way of its parcel: four stations, of which its `marks` light the first ones and the roads between. */
Plate {
    id: row

    required property var order

    signal addressWanted

    component Line: GameText {
        width: parent.width
        height: 52
        color: Theme.textSoft
        font.pixelSize: Theme.tiny
        horizontalAlignment: Text.AlignLeft
        wrapMode: Text.NoWrap
    }

    height: 450
    ground: CoinGrounds.shelf

    ShopItemIcon { id: icon; good: row.order.good; y: Theme.gap; width: 190; height: 190; anchors { left: parent.left; leftMargin: Theme.gap } }
    Column {
        anchors { left: icon.right; right: where.left; margins: Theme.gap }
        y: 28
        Line { height: 72; text: Texts.of(row.order.good.name); color: Theme.text; font.pixelSize: Theme.normal; elide: Text.ElideRight }
        Line { text: Texts.of("bought_price") + ": " + Texts.number(row.order.price) }
        Line { text: Texts.of("order_tracking_number") + ": " + Texts.digits(row.order.trackingNumber) }
    }
    IconButton { id: where; objectName: "where"; picture: "map_pin"; y: Theme.gap; anchors { right: parent.right; rightMargin: Theme.gap } onClicked: row.addressWanted() }
    Row {
        id: way
        x: 12
        y: 244
        width: parent.width - 24
        Repeater {
            model: [["cart", "order_placed"], ["parcel", "order_packed"], ["van", "order_sent"], ["home", "order_delivered"]]
            Item {
                id: station
                required property int index
                required property var modelData
                readonly property bool reached: row.order.marks > 2 * index
                width: way.width / 4
                height: 170
                Rectangle {
                    visible: station.index > 0
                    anchors { horizontalCenter: parent.left; verticalCenter: stop.verticalCenter }
                    width: parent.width - stop.width
                    height: 14
                    color: station.reached ? Theme.go.high : Theme.bar.high
                }
                Rectangle {
                    id: stop
                    anchors.horizontalCenter: parent.horizontalCenter
                    width: 116
                    height: width
                    radius: width / 2
                    color: Theme.bar.high
                    border { width: station.reached ? 8 : 0; color: Theme.go.high }
                    Picture { name: station.modelData[0]; size: 76; anchors.centerIn: parent; opacity: station.reached ? 1 : 0.3 }
                }
                GameText {
                    y: 120
                    width: parent.width
                    height: 50
                    text: Texts.of(station.modelData[1])
                    color: station.reached ? Theme.good : Theme.textSoft
                    font.pixelSize: Theme.tiny
                    wrapMode: Text.NoWrap
                }
            }
        }
    }
}
