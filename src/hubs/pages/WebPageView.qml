import QtQuick
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Pages

/** The page shows once it is nearly loaded. One that doesn't come can be tried again. */
PageFrame {
    id: view

    readonly property bool hasPage: dialog.page.toString() !== ""
    readonly property bool failed: !hasPage || (browser.item?.failed ?? false)
    readonly property bool ready: !failed && (browser.item?.loadProgress ?? 0) > 90

    objectName: "web"
    title: Texts.of(dialog.title)
    closeButton: true

    WebPageLoader {
        id: browser
        objectName: view.ready ? "page" : ""
        anchors { fill: parent; topMargin: -Theme.gap }
        dialog: view.dialog
        settled: view.shown === 1
        opacity: view.ready ? 1 : 0
    }
    WaitingIndicator { visible: !view.ready && !view.failed }
    PageNotLoaded {
        visible: view.failed
        canRetry: view.hasPage
        onRetry: browser.item.again()
    }
}
