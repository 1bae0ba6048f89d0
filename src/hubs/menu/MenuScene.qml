import QtQuick
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Menu

/**
 * The menu: five pages that slide, the header over them and the tabs below. Before the curtain opens only the first page is
 * made; the others follow in spare time, one by one, or when the player goes there.
 */
Item {
    id: menu
    objectName: "menu"

    property bool complete: false ///< all pages are made
    readonly property url background: MenuHub.background ///< for the stage
    readonly property int direction: (MenuHub.currentTab > MenuHub.lastTab) === Texts.rightToLeft ? -1 : 1

    /** The back key, when nobody else wants it. */
    function back() { MenuHub.back() }

    function makeNextPage() {
        for (let tab = 0; tab < pages.count; ++tab)
            if (!pages.itemAt(tab).active) return pages.itemAt(tab).active = true
        complete = true
    }
    // Each holds up a frame or a few, so they come when the motions of a beat are over and the player is up to nothing
    IdleMotion { pause: 3; running: !menu.complete; onPlay: calm.restart() }
    PauseAnimation { id: calm; duration: 1000; onFinished: if (arrival.isFree() && !finger.touched) menu.makeNextPage() }
    FingerWatch { id: finger; onTouchedChanged: calm.stop() }

    MenuArrival { id: arrival }

    Item {
        anchors { fill: parent; topMargin: header.height; bottomMargin: tabs.height }
        Repeater {
            id: pages
            model: MenuHub.pages
            Loader {
                id: page
                required property int index
                required property url modelData
                readonly property bool leaves: index === MenuHub.lastTab && MenuHub.slide < 1
                readonly property bool current: index === MenuHub.currentTab

                width: parent.width
                height: parent.height
                visible: current || leaves
                x: menu.direction * width * (current ? 1 - MenuHub.slide : -MenuHub.slide)
                source: modelData
                active: false
                asynchronous: !visible
                onCurrentChanged: if (current) active = true
            }
        }
    }
    MenuHeader {
        id: header
        anchors { left: parent.left; right: parent.right; top: parent.top }
    }
    TabBar {
        id: tabs
        anchors { left: parent.left; right: parent.right; bottom: parent.bottom }
        counts: MenuHub.pages.map((page, tab) => MenuIndicators.counts[MenuHub.badgeOf(tab)])
    }
    HintBubble {
        anchors { left: parent.left; right: parent.right; bottom: tabs.top; bottomMargin: 20 }
        text: MenuHub.hint
        arrowX: tabs.middleOf(MenuHub.hintTab)
    }
    MouseArea { // any touch ends the hint, and does what it is for
        anchors.fill: parent
        enabled: MenuHub.hint
        onPressed: (touch) => {
            touch.accepted = false
            MenuHub.hideHint()
        }
    }
}
