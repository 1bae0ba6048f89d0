import QtQuick
import Brisundal.Kit
import Brisundal.Rewards

/** A reward appears: it pops out of a flash, its amount runs up, and a chest lets a little of its light out. */
Item {
    id: moment

    property var card

    Rectangle {
        id: flash
        anchors.centerIn: parent
        width: parent.width
        height: width
        radius: width / 2
        opacity: 0
    }
    ResourceItem {
        id: item
        card: moment.card
        size: moment.width
        textSize: moment.card.label ? Theme.huge : 130
        amountPrefix: "+"
        amount: 0
        transformOrigin: Item.Center
    }

    ParallelAnimation {
        running: true
        NumberAnimation { target: flash; property: "scale"; from: 0.3; to: 1.7; duration: 420; easing.type: Easing.OutCubic }
        NumberAnimation { target: flash; property: "opacity"; from: 0.9; to: 0; duration: 420 }
        NumberAnimation { target: item; property: "scale"; from: 0.1; to: 1; duration: 520; easing { type: Easing.OutBack; overshoot: 2.6 } }
        NumberAnimation { target: item; property: "rotation"; from: -25; to: 0; duration: 620; easing { type: Easing.OutBack; overshoot: 3 } }
        NumberAnimation { target: item; property: "amount"; from: 0; to: moment.card.amount; duration: 800; easing.type: Easing.OutCubic }
    }
    SequentialAnimation {
        running: moment.card.chest
        PauseAnimation { duration: 750 }
        SequentialAnimation {
            loops: 3
            NumberAnimation { target: item; property: "rotation"; to: 5; duration: 50 }
            NumberAnimation { target: item; property: "rotation"; to: -5; duration: 80 }
            NumberAnimation { target: item; property: "rotation"; to: 0; duration: 50 }
        }
        PropertyAction { target: item; property: "opened"; value: true }
        ParallelAnimation {
            NumberAnimation { target: flash; property: "scale"; from: 0.4; to: 1.3; duration: 500; easing.type: Easing.OutCubic }
            NumberAnimation { target: flash; property: "opacity"; from: 0.6; to: 0; duration: 500 }
            NumberAnimation { target: item; property: "scale"; from: 1.12; to: 1; duration: 700; easing.type: Easing.OutElastic }
        }
        PauseAnimation { duration: 500 }
        PropertyAction { target: item; property: "opened"; value: false }
        NumberAnimation { target: item; property: "scale"; from: 0.94; to: 1; duration: 260; easing.type: Easing.OutBack }
    }
}
