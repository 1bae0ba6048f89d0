import QtQuick
import Brisundal.Kit
import Brisundal.Rewards

/** A reward appears: it pops out of a flash, its amount runs up, and a chest lets a little of its light out. */
Item {
    id: moment

    property var card
    property bool seen ///< it was unveiled elsewhere: all of it is there at once

    signal appeared

    objectName: "moment"

    Rectangle {
        id: flash
        anchors.fill: parent
        radius: width / 2
        opacity: 0
    }
    Rectangle { // a die has no outline, and may be as dark as the night
        visible: item.turns
        anchors.fill: parent
        radius: width / 2
        color: Theme.textSoft
        opacity: 0.6
        scale: item.scale
    }
    ResourceItem {
        id: item
        card: moment.card
        size: moment.width
        textSize: moment.card.label ? Theme.huge : 140
        textColor: Theme.highlight
        amountPrefix: "+"
        show3DDiceCover: true
        backed: true
        scale: 0
        transformOrigin: Item.Center
    }

    component Flash: ParallelAnimation {
        property real reach
        NumberAnimation { target: flash; property: "scale"; from: 0.3; to: reach; duration: 450; easing.type: Easing.OutCubic }
        NumberAnimation { target: flash; property: "opacity"; from: 0.8; to: 0; duration: 450 }
    }
    SequentialAnimation {
        running: true
        PauseAnimation { duration: moment.seen ? 0 : Theme.blink }
        ScriptAction { script: moment.appeared() }
        ParallelAnimation {
            Flash { reach: 1.7 }
            NumberAnimation { target: item; property: "scale"; from: 0.1; to: 1; duration: 520; easing { type: Easing.OutBack; overshoot: 2.6 } }
            NumberAnimation { target: item; property: "rotation"; from: -25; to: 0; duration: 620; easing { type: Easing.OutBack; overshoot: 3 } }
            NumberAnimation { target: item; property: "amount"; from: moment.seen ? moment.card.amount : 0; to: moment.card.amount; duration: 900; easing.type: Easing.OutCubic }
        }
    }
    SequentialAnimation { // something stirs in there
        running: moment.card.chest
        PauseAnimation { duration: 900 }
        SequentialAnimation {
            loops: 3
            NumberAnimation { target: item; property: "rotation"; to: 5; duration: 50 }
            NumberAnimation { target: item; property: "rotation"; to: -5; duration: 80 }
            NumberAnimation { target: item; property: "rotation"; to: 0; duration: 50 }
        }
        PropertyAction { target: item; property: "opened"; value: true }
        ParallelAnimation {
            Flash { reach: 1.4 }
            NumberAnimation { target: item; property: "scale"; from: 1.15; to: 1; duration: 700; easing.type: Easing.OutElastic }
        }
        PauseAnimation { duration: 500 }
        PropertyAction { target: item; property: "opened"; value: false }
        NumberAnimation { target: item; property: "scale"; from: 0.92; to: 1; duration: 260; easing.type: Easing.OutBack }
    }
}
