import QtQuick
import Brisundal.Pages

/**
 * The web page in a dialog's view. The first one starts the browser's engine, which holds the game up for a second or two. So
 * it begins only when the player has seen that it is coming; later ones load while their view comes in.
 */
Item {
    id: loader

    required property var dialog ///< a WebViewDialog, or another that answers like one
    property bool settled: false ///< the view has come in
    property int frames: 0 ///< painted since then; the first may still be one from before
    property var item: null ///< the WebPageBody
    readonly property bool hasPage: dialog.page.toString() !== ""

    function begin() { item = WebPages.make(loader, dialog) }

    Component.onCompleted: if (hasPage && WebPages.body) begin()

    Connections {
        target: loader.Window.window
        enabled: loader.settled && loader.dialog.open && !loader.item && loader.hasPage
        function onFrameSwapped() { if (++loader.frames > 1) loader.begin() }
    }
}
