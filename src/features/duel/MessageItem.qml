import QtQuick
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Stickers

/** What a player has just said, below that player. Taps go through it to the sheet. */
Item {
    id: bubble

    property var content ///< see InGameDialogMessage
    property bool ofRival: false
    property var shown: ({}) ///< the last: it is still seen while the bubble shrinks
    readonly property int number: content.number ?? 0 ///< 0: nothing is said

    width: 390
    height: shown.text ? 160 : 300
    visible: scale > 0
    scale: 0
    transformOrigin: Item.Top
    onNumberChanged: {
        growing.stop()
        shrinking.stop()
        if (number) {
            shown = content
            growing.start() // anew, also for what is said again
        } else {
            shrinking.start()
        }
    }
    Behavior on y { NumberAnimation { duration: Theme.quick; easing.type: Easing.OutQuad } }
    NumberAnimation { id: growing; target: bubble; property: "scale"; from: 0; to: 1; duration: Theme.quick; easing.type: Easing.OutBack }
    NumberAnimation { id: shrinking; target: bubble; property: "scale"; to: 0; duration: Theme.quick; easing.type: Easing.InQuad }

    Rectangle {
        x: body.x + body.width * (bubble.ofRival ? 0.7 : 0.3) - width / 2
        y: -20
        width: 52
        height: 52
        rotation: 45
        color: body.ground.high
        border { width: 5; color: Theme.outline }
    }
    Plate {
        id: body
        anchors.horizontalCenter: parent.horizontalCenter
        width: bubble.shown.text ? parent.width : parent.height
        height: parent.height
        ground: Theme.title // no cell has that colour

        GameText {
            anchors { fill: parent; margins: 16; bottomMargin: 22 }
            text: bubble.shown.text ? Texts.of(bubble.shown.text) : ""
            lineHeight: 0.8
        }
        StickerItem {
            visible: pack >= 0
            x: 14
            y: 8
            size: 272
            pack: bubble.shown.pack ?? -1
            index: bubble.shown.index ?? 0
            mirror: bubble.ofRival
        }
    }
}
