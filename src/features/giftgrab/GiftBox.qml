import QtQuick
import Brisundal.Chests
import Brisundal.Kit
import Brisundal.Rewards

/** A box that trembles once it is chosen, throws off its lid, and shows a prize or nothing. */
Tappable {
    id: box

    property var shown ///< open, chosen and perhaps card
    property bool gold
    readonly property bool open: shown?.open ?? false
    readonly property bool chosen: shown?.chosen ?? false
    readonly property string look: gold ? "grab_gold" : "grab_free"
    property real opened: open ? 1 : 0

    width: 400
    height: 400
    z: chosen ? 1 : 0
    opacity: open && !chosen ? 0.55 : 1
    scale: down ? 0.94 : 1
    onPressed: Sound.play("Click")
    onOpenChanged: if (open && shown.chosen && shown.card) sparks.burst()
    Behavior on opened { id: move; NumberAnimation { duration: move.targetValue ? 500 : 0; easing.type: Easing.OutBack } }
    Behavior on opacity { NumberAnimation { duration: Theme.quick } }

    SequentialAnimation on rotation {
        running: box.chosen && !box.open
        loops: Animation.Infinite
        alwaysRunToEnd: true
        NumberAnimation { to: -5; duration: 50 }
        NumberAnimation { to: 5; duration: 100 }
        NumberAnimation { to: 0; duration: 50 }
    }

    Rays { anchors.centerIn: parent; visible: box.open && box.chosen && !!box.shown.card; size: 560; opacity: 0.8 }
    Picture { x: 60; y: 130 + 50 * box.opened; name: box.look + "_body"; size: 280; scale: 1 - 0.25 * box.opened }
    Picture {
        x: 40 + 150 * box.opened
        y: -10 - 200 * box.opened
        name: box.look + "_lid"
        size: 320
        rotation: 50 * box.opened
        opacity: 1 - box.opened
    }
    Loader {
        anchors.horizontalCenter: parent.horizontalCenter
        y: 150 - 140 * box.opened
        active: box.open
        scale: box.opened
        sourceComponent: box.shown?.card ? prize : nothing
    }
    Sparks { id: sparks; anchors.centerIn: parent; scale: 0.6 }
    Component { id: prize; ResourceItem { card: box.shown.card; size: 200; backed: true } }
    Component { id: nothing; Picture { objectName: "empty"; name: "defeat"; size: 280 } }
}
