import QtQuick
import Brisundal.Chests
import Brisundal.Data
import Brisundal.Kit

/** A gift that can't keep still. A tap blows its lid off. */
Item {
    id: view

    required property var dialog ///< a GiftOpeningController

    opacity: dialog.open ? 1 : 0
    Behavior on opacity { NumberAnimation { duration: Theme.quick } }

    Rays {
        size: 1500
        anchors.centerIn: gift
        scale: view.dialog.opening ? 1.4 : 0.8
        Behavior on scale { NumberAnimation { duration: 900; easing.type: Easing.InCubic } }
    }
    Item {
        id: gift
        anchors.centerIn: parent
        width: 640
        height: 640
        transformOrigin: Item.Bottom
        Picture { name: view.dialog.body; size: gift.width }
        Picture { id: head; name: view.dialog.head; size: gift.width }
        Sparks { id: sparks; anchors.centerIn: parent }
        MouseArea { anchors.fill: parent; onClicked: view.dialog.collect() }
    }
    IdleMotion { pause: 2; running: !view.dialog.opening; onPlay: wobble.restart() }
    NumberAnimation { id: wobble; target: gift; property: "rotation"; from: 7; to: 0; duration: 900; easing.type: Easing.OutElastic }
    SequentialAnimation {
        running: view.dialog.opening
        NumberAnimation { target: gift; property: "scale"; to: 0.82; duration: 300; easing.type: Easing.OutCubic }
        ScriptAction { script: sparks.burst() }
        ParallelAnimation {
            NumberAnimation { target: gift; property: "scale"; to: 1; duration: 700; easing.type: Easing.OutElastic }
            NumberAnimation { target: head; property: "y"; to: -view.height * 0.7; duration: 700; easing.type: Easing.OutQuad }
            NumberAnimation { target: head; property: "rotation"; to: 50; duration: 700 }
        }
    }
    Ribbon {
        scale: 1.25
        text: Texts.of(view.dialog.title)
        anchors.horizontalCenter: parent.horizontalCenter
        y: view.height * 0.14
    }
    BentText {
        anchors { horizontalCenter: parent.horizontalCenter; top: gift.bottom; topMargin: 60 }
        visible: !view.dialog.opening
        width: 800
        height: 100
        text: Texts.of("gift_for_you")
        color: Theme.highlight
        curveScale: 0
        waving: true
    }
    GameButton {
        objectName: "open"
        anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: view.height * 0.09 }
        width: 520
        height: 176
        enabled: !view.dialog.opening
        ground: Theme.go
        textSize: Theme.huge
        text: Texts.of("chest_open")
        onClicked: view.dialog.collect()
    }
}
