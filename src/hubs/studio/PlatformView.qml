import QtQuick
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Pages
import Brisundal.Studio

/**
 * The view of a `WebViewPanel`. The game's own close button shows only where a page may offer none, and then above the page:
 * whatever that has in its corner stays in reach.
 */
Item {
    id: view

    required property WebViewPanel dialog
    property bool slow: dialog.slow
    property bool arrived: false
    property bool landed: false
    readonly property bool failed: browser.item?.failed ?? false
    readonly property bool strange: dialog.abroad || (browser.item?.refused ?? false)
    readonly property bool ready: arrived && landed && !failed

    objectName: "platform"
    anchors.fill: parent

    Connections {
        target: browser.item
        function onLoaded(address) {
            view.dialog.onLoaded(address)
            view.arrived = true
        }
    }
    Rectangle {
        id: sheet

        property real away: view.dialog.open ? 0 : 1

        y: away * view.height * 1.5
        width: parent.width
        height: parent.height
        color: Theme.night
        Behavior on away {
            id: slide
            NumberAnimation { duration: Theme.calm; easing.type: slide.targetValue ? Easing.OutExpo : Easing.InOutQuint }
        }
        onAwayChanged: if (away === 0) view.landed = true

        Column {
            visible: browser.opacity < 1 && !view.failed
            anchors.centerIn: parent
            spacing: Theme.margin
            Picture { name: "studio"; size: 360; anchors.horizontalCenter: parent.horizontalCenter }
            Spinner { anchors.horizontalCenter: parent.horizontalCenter }
        }
        WebPageLoader {
            id: browser
            objectName: view.ready ? "page" : ""
            anchors { fill: parent; topMargin: view.strange ? close.height + 2 * Theme.gap : 0 }
            dialog: view.dialog
            settled: view.landed
            opacity: view.ready ? 1 : 0
            Behavior on opacity { NumberAnimation { duration: Theme.calm; easing.type: Easing.InQuint } } // its first frames are blank
        }
        PageNotLoaded {
            visible: view.failed
            canRetry: true
            onRetry: {
                view.arrived = false
                browser.item.again()
            }
        }
        CloseButton {
            id: close
            visible: view.failed || view.strange || (view.slow && !view.ready)
            anchors { right: parent.right; top: parent.top; margins: Theme.gap }
            onClicked: view.dialog.dismiss()
        }
    }
}
