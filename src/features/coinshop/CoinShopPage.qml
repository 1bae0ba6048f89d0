import QtQuick
import Brisundal.Coinshop
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Studio

/** The second page of the Shop tab: the player's coins and orders, and below them the goods. */
Item {
    id: page

    // For the tab
    readonly property bool offered: CoinShop.velmoraShopEnabled()
    readonly property var tab: ({ name: "coin_shop", text: Texts.of("coin_shop"), picture: "coin" })
    signal wanted
    function isNew(): bool { return coins > 0 && panel.isNew() } // without coins there is nothing to buy

    property alias shown: panel.shown
    property var goods: panel.goods
    property real balance: CoinShop.balance
    property int coins: StudioCoins.holder.amount
    property int orderCount: CoinShop.orderCount

    function loadIfAtEnd() { if (grid.nearEnd && !panel.failed) panel.loadMore() }

    objectName: "coinShop"

    VelmoraShopPanel { id: panel; onChanged: Qt.callLater(page.loadIfAtEnd) }
    Connections { target: CoinShop; function onWanted() { page.wanted() } }
    PullToRefresh {
        id: pull
        pulled: -grid.verticalOvershoot * pullDistance / 180
        dragging: grid.dragging
        onRefresh: {
            panel.refresh()
            endRefreshing()
        }
    }

    Picture {
        name: "refresh"
        size: 110
        anchors { horizontalCenter: parent.horizontalCenter; top: grid.top; topMargin: Theme.gap }
        visible: pull.armed
    }
    ScrollGrid {
        id: grid
        readonly property bool nearEnd: contentY + height > originY + contentHeight - 200
        objectName: "goods"
        anchors { fill: parent; topMargin: counter.y + counter.height + Theme.gap; leftMargin: 16; rightMargin: 16 }
        columns: 2
        cellHeight: 636
        model: page.goods
        waiting: page.shown && count === 0 && !panel.endReached && !panel.failed
        emptyPicture: !page.shown ? "" : panel.failed ? "offline" : "empty_shop"
        emptyText: page.shown ? Texts.of(panel.failed ? "no_answer" : "coin_shop_empty") : ""
        onNearEndChanged: Qt.callLater(page.loadIfAtEnd)
        delegate: Item {
            id: cell
            required property int index
            required property var modelData
            width: grid.cellWidth
            height: grid.cellHeight
            GoodCard {
                anchors { fill: parent; margins: 16 }
                good: cell.modelData
                coins: page.coins
                onClicked: panel.showDetails(cell.index)
                onBought: panel.buy(cell.index)
            }
        }
        footer: Item {
            width: grid.width
            height: panel.endReached ? Theme.margin : 200
            Spinner { visible: page.shown && grid.count > 0 && !panel.endReached && !panel.failed && grid.nearEnd; size: 110; anchors.centerIn: parent }
            GameButton { visible: panel.failed; anchors.centerIn: parent; text: Texts.of("retry"); onClicked: panel.loadMore() }
        }
    }

    Plate {
        id: counter
        anchors { left: parent.left; leftMargin: 32; right: cart.left; rightMargin: Theme.gap }
        y: Theme.gap
        height: Theme.touch
        ground: CoinGrounds.shelf
        Picture { id: coin; name: "coin"; size: 104; y: 14; anchors { left: parent.left; leftMargin: 20 } }
        GameText {
            objectName: "balance"
            anchors { left: coin.right; right: parent.right; margins: 20 }
            height: parent.height - parent.depth
            text: Texts.number(page.balance)
            color: Theme.highlight
            font.pixelSize: Theme.huge
            horizontalAlignment: Text.AlignLeft
            wrapMode: Text.NoWrap
        }
    }
    GameButton {
        id: cart
        objectName: "cart"
        anchors { right: parent.right; rightMargin: 32 }
        y: counter.y
        width: 280
        enabled: page.orderCount >= 0
        picture: "cart"
        text: enabled ? Texts.number(page.orderCount) : "-"
        onClicked: panel.showOrders()
    }
}
