import QtQuick
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Shop

/** The Shop tab: the game's own shop and, when a feature offers one, a second page beside it. See `ShopSlot::secondPage`. */
Item {
    id: tab

    readonly property bool hasSecond: second.item?.offered ?? false

    /** To be called later, so that the last wish counts: who wants something says so as soon as the tab is open. All others
     * meet the second page first while it is new to them. */
    function openPage(wanted: Item) {
        const page = wanted ?? (visible && hasSecond && second.item.isNew() ? other : own)
        page.switchToThisPage()
    }

    onVisibleChanged: Qt.callLater(openPage)
    Component.onCompleted: Qt.callLater(openPage)

    Connections { target: ShopMenu; function onSectionWanted() { Qt.callLater(tab.openPage, own) } }
    Connections { target: second.item; function onWanted() { if (tab.hasSecond) Qt.callLater(tab.openPage, other) } }

    MenuPages {
        id: pages
        anchors { fill: parent; topMargin: toggles.visible ? toggles.y + toggles.height + 16 : 0 }
        MenuPage {
            id: own
            ShopPage { anchors.fill: parent }
        }
        MenuPage {
            id: other
            Loader {
                id: second
                anchors.fill: parent
                source: ViewSlots.at("Shop/SecondPage")[0]?.view ?? ""
                onLoaded: item.shown = Qt.binding(() => other.visible)
            }
        }
    }
    Tabs {
        id: toggles
        visible: tab.hasSecond
        anchors.horizontalCenter: parent.horizontalCenter
        y: 16
        width: 1016
        model: [{ name: "game_shop", text: Texts.of("shop"), picture: "gem" }, second.item?.tab]
        current: pages.currentIndex
        onChosen: (index) => (index ? other : own).switchToThisPage()
    }
}
