import QtQuick

/**
 * `MenuPage`s side by side, of which one shows: the steps of a form, or what `Tabs` choose from. The first is the start.
 *
 *     MenuPages { MenuPage { id: phone }  MenuPage { id: code } }      code.switchToThisPage()
 */
Item {
    id: menu

    property Item startPage: children[0] ?? null
    property Item currentPage
    property Item previousPage
    property bool movePages: true
    property bool enableAndDisablePages: true ///< a page that is out of sight isn't `visible`
    readonly property int currentIndex: indexOf(currentPage)

    function indexOf(page: Item): int { return Array.from(children).indexOf(page) }

    function setPage(page: Item) {
        if (!enabled || indexOf(page) < 0) return
        previousPage = currentPage
        if (page === previousPage) return
        previousPage?.exited()
        currentPage = page
        page.entered()
    }

    clip: true
    Component.onCompleted: setPage(startPage)
}
