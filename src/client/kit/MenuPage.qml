import QtQuick

/** A page of `MenuPages`. It waits beside the screen, in the direction of reading, and slides in when it is chosen. */
Item {
    id: page

    readonly property bool current: parent.currentPage === page
    property real side: Math.sign(parent.indexOf(page) - parent.currentIndex)

    signal entered
    signal exited

    function switchToThisPage() { if (parent.enabled) parent.setPage(page) }

    width: parent.width
    height: parent.height
    x: side * width * (LayoutMirroring.enabled ? -1 : 1)
    visible: current || !parent.enableAndDisablePages || (page === parent.previousPage && Math.abs(side) < 1)

    Behavior on side {
        enabled: page.parent.movePages && page.parent.previousPage !== null
            && (page === page.parent.comingPage || page === page.parent.previousPage)
        NumberAnimation { duration: 250; easing.type: Easing.OutCubic }
    }
}
