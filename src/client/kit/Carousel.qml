import QtQuick
import Brisundal.Data
import Brisundal.Kit

/**
 * Cards side by side that go round without end: by the finger, and by themselves while they are left alone. A single one
 * stands still. The dots tell which is in the middle. On their way the cards pass the carousel's own edges: one that is much
 * narrower than the screen lets them fade.
 *
 *     Carousel { model: offers; delegate: OfferCard { } }
 *
 * Without `infiniteScroll` it has two ends, and goes to and fro. Cards can shrink, tilt and fade on their way to the side.
 */
PathView {
    id: carousel

    property real distanceBetweenItems: width + Theme.gap
    property bool autoScroll: true
    property alias delay: idle.pause ///< seconds
    property bool infiniteScroll: true
    property bool backwards: false ///< the way in which it goes by itself
    property bool showIndicator: true
    property bool showArrows: false
    property real deselectedScale: 1
    property real deselectedRotation: 0 ///< to the left of the middle; to the right it is the opposite
    property real deselectedAlpha: 1

    readonly property bool canGoBack: count > 1 && (infiniteScroll || currentIndex > 0)
    readonly property bool canGoOn: count > 1 && (infiniteScroll || currentIndex < count - 1)
    readonly property real reach: (Texts.rightToLeft ? -1 : 1) * distanceBetweenItems * count / 2 // all cards are on the path: Qt may build a cached one again and again

    function goBack() { if (canGoBack) decrementCurrentIndex() }
    function goOn() { if (canGoOn) incrementCurrentIndex() }
    function goByItself() {
        if (backwards ? !canGoBack : !canGoOn) backwards = !backwards
        backwards ? goBack() : goOn()
    }

    /** Keeps a finger within the ends, and gives each card its look by how far it is from the middle. */
    function arrange() {
        const middle = count ? (count - offset) % count : 0 // which card is there, with the fraction
        if (!infiniteScroll && middle > count - 1 + 1e-6) {
            offset = middle > count - 0.5 ? 0 : 1
            return
        }
        for (let index = 0; index < count; ++index) {
            const card = itemAtIndex(index)
            if (!card) continue
            const away = infiniteScroll ? (index - middle + 1.5 * count) % count - count / 2 : index - middle
            const part = Math.min(1, Math.abs(away))
            card.scale = 1 + (deselectedScale - 1) * part
            card.rotation = deselectedRotation * part * (away * reach > 0 ? -1 : 1)
            const seen = Math.abs(away) <= count / 2 // not round the end
                && Math.abs(away) * distanceBetweenItems < Math.max(distanceBetweenItems, (width + card.width) / 2)
            card.visible = seen // or it would take taps beside the carousel
            card.opacity = 1 + (deselectedAlpha - 1) * part
            card.z = 1 - part
        }
    }

    onOffsetChanged: arrange()
    onCountChanged: Qt.callLater(arrange)
    Component.onCompleted: arrange()

    interactive: count > 1
    snapMode: PathView.SnapOneItem
    preferredHighlightBegin: 0.5
    preferredHighlightEnd: 0.5
    highlightMoveDuration: Theme.calm
    path: Path {
        startX: carousel.width / 2 - carousel.reach
        startY: carousel.height / 2
        PathLine { x: carousel.width / 2 + carousel.reach; y: carousel.height / 2 }
    }

    FingerWatch { // a card doesn't leave from under a finger, nor right after it
        id: finger
        onTouchedChanged: idle.touched = true
    }
    IdleMotion {
        id: idle
        property bool touched
        pause: 3
        running: carousel.autoScroll && carousel.visible && carousel.count > 1 && !Dialogs.showing
        onPlay: {
            if (!touched && !carousel.moving) carousel.goByItself()
            touched = finger.touched
        }
    }
    Repeater {
        model: carousel.showArrows ? ["previous", "next"] : []
        ArrowButton {
            required property int index
            required property string modelData
            readonly property bool atRight: forward !== mirrored
            objectName: modelData
            visible: index ? carousel.canGoOn : carousel.canGoBack
            x: atRight ? carousel.width - width - 8 : 8
            y: (carousel.height - height) / 2
            z: 1000
            forward: index === 1
            onClicked: index ? carousel.goOn() : carousel.goBack()
        }
    }
    Row {
        z: 1000
        visible: carousel.showIndicator && carousel.count > 1
        anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 2 }
        spacing: 12
        Repeater {
            model: carousel.count
            RoundedBox {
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
