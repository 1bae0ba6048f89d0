import QtQuick
import Brisundal.Data
import Brisundal.Kit

/**
 * Cards side by side that go round without end: by the finger, and by themselves while they are left alone. A single one
 * stands still. The dots tell which is in the middle.
 *
 *     Carousel { model: offers; delegate: OfferCard { } }
 */
PathView {
    id: carousel

    property real distanceBetweenItems: width + Theme.gap
    property bool autoScroll: true
    property alias delay: idle.pause ///< seconds

    readonly property real reach: (Texts.rightToLeft ? -1 : 1) * distanceBetweenItems * Math.min(count, pathItemCount) / 2

    clip: true
    interactive: count > 1
    pathItemCount: Math.ceil(width / distanceBetweenItems) + 1
    cacheItemCount: count
    snapMode: PathView.SnapOneItem
    preferredHighlightBegin: 0.5
    preferredHighlightEnd: 0.5
    highlightMoveDuration: Theme.calm
    path: Path {
        startX: carousel.width / 2 - carousel.reach
        startY: carousel.height / 2
        PathLine { x: carousel.width / 2 + carousel.reach; y: carousel.height / 2 }
    }

    PointHandler { // a card doesn't leave from under a finger, nor right after it
        id: finger
        onActiveChanged: idle.touched = true
    }
    IdleMotion {
        id: idle
        property bool touched
        pause: 3
        running: carousel.autoScroll && carousel.visible && carousel.count > 1 && !Dialogs.showing
        onPlay: {
            if (!touched && !carousel.moving) carousel.incrementCurrentIndex()
            touched = finger.active
        }
    }
    Row {
        z: 1000
        visible: carousel.count > 1
        anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 2 }
        spacing: 12
        Repeater {
            model: carousel.count
            Rectangle {
                required property int index
                width: index === carousel.currentIndex ? 48 : 22
                height: 22
                radius: 11
                color: index === carousel.currentIndex ? Theme.highlight : Theme.textSoft
                border { width: 4; color: Theme.outline }
                Behavior on width { NumberAnimation { duration: Theme.quick } }
            }
        }
    }
}
