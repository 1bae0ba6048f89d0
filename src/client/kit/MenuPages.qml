import QtQuick

/**
 * `MenuPage`s side by side, of which one shows: the steps of a form, or what `Tabs` choose from. The first is the start.
 *
 *     MenuPages { MenuPage { id: phone }  MenuPage { id: code } }      code.switchToThisPage()
 */
Item {
    property Item startPage: children[0] ?? null
    property Item currentPage
    property Item previousPage
    property Item comingPage ///< the current one, but set before it: a page must know whether to slide before it moves
    property bool movePages: true
    property bool enableAndDisablePages: true ///< a page that is out of sight isn't `visible`
    readonly property int currentIndex: indexOf(currentPage ?? startPage)

    function indexOf(page: Item): int { return Array.from(children).indexOf(page) }

    function setPage(page: Item) {
        if (page === currentPage || indexOf(page) < 0) return
        previousPage = currentPage
        previousPage?.exited()
        comingPage = page
        currentPage = page
        page.entered()
    }

    clip: true
    Component.onCompleted: setPage(startPage)
}
