import QtQuick
import Brisundal.Kit

/** One treasure at a time, in the dark. A finger that comes to rest and leaves closes it. */
Item {
    id: view

    required property BaseDialog dialog
    property var model // no aliases: the pager's are aliases themselves, and Qt binds those to the wrong property
    property Component delegate
    property alias current: pager.current
    property alias interactive: pager.interactive

    opacity: dialog.open ? 1 : 0
    Behavior on opacity { NumberAnimation { duration: Theme.quick } }

    Connections {
        target: view.dialog
        function onOpenChanged() { Sound.play(view.dialog.open ? "SwishIn" : "SwishOut") }
    }
    Rectangle { anchors.fill: parent; color: Theme.shade; opacity: 0.7 }
    Pager {
        id: pager
        model: view.model
        delegate: view.delegate
        objectName: "pager"
        anchors.centerIn: parent
        width: parent.width
        height: 1500
        current: view.dialog.counter
        dots: false
        arrows: true
        onSlowReleased: (resting) => { if (resting) view.dialog.close() }
    }
    CloseButton {
        anchors { right: parent.right; top: parent.top; margins: Theme.margin }
        onClicked: view.dialog.close()
    }
}
