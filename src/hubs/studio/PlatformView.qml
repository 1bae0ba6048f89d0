import QtQuick
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Studio

/** The view of a `WebViewPanel`. The game's own close button shows only where no page of the platform offers one. */
Item {
    id: view

    required property WebViewPanel dialog
    property bool slow: dialog.slow
    property bool arrived: false
    property bool landed: false
    readonly property bool failed: browser.item?.failed ?? false
    readonly property bool refused: browser.item?.refused ?? false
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
            visible: !view.ready
            anchors.centerIn: parent
            spacing: Theme.margin
            Picture { name: view.failed ? "offline" : "studio"; size: 360; anchors.horizontalCenter: parent.horizontalCenter }
            Spinner { visible: !view.failed; anchors.horizontalCenter: parent.horizontalCenter }
            GameText { visible: view.failed; width: 840; text: Texts.of("page_not_loaded") }
        }
        Loader {
            id: browser
            objectName: view.ready ? "page" : ""
            anchors.fill: parent
            active: view.dialog.page.toString() !== ""
            opacity: view.ready ? 1 : 0
            Behavior on opacity { NumberAnimation { duration: Theme.calm; easing.type: Easing.InQuint } } // its first frames are blank
            Component.onCompleted: setSource(view.dialog.browser, { dialog: view.dialog }) // it loads while the sheet slides in
        }
        CloseButton {
            visible: view.failed || view.refused || view.dialog.abroad || (view.slow && !view.ready)
            anchors { right: parent.right; top: parent.top; margins: Theme.margin }
            onClicked: view.dialog.dismiss()
        }
    }
}
