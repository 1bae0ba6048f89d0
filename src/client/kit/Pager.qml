import QtQuick
import Brisundal.Kit

/**
 * Pages side by side, in the direction of reading; only those in sight exist. A swipe turns one page, a slow drag
 * settles on the nearest.
 *
 *     Pager { id: pager; model: slides; delegate: Slide { width: pager.width; height: pager.height } }
 */
Item {
    id: pager

    property alias model: pages.model
    property alias delegate: pages.delegate
    property int current ///< the player's finger sets it, too
    property bool dots: true
    property bool arrows: false
    property bool interactive: true
    property real glide: -1 ///< a place between the pages, for as long as its owner moves them
    property bool keepsAll: false ///< pages out of sight stay, for those that take long to make
    readonly property alias place: pages.place
    readonly property alias count: pages.count
    readonly property alias dragging: drag.active

    readonly property real swipeSpeed: 1000
    readonly property int forward: LayoutMirroring.enabled ? 1 : -1 ///< the way a finger goes to the next page

    /** The player has turned to another page. */
    signal turned
    /** A drag has ended without a swipe; `resting` when the finger stood still before it left. */
    signal slowReleased(bool resting)

    function turnTo(page: int, sound: string) {
        const before = current
        current = Math.max(0, Math.min(count - 1, page))
        if (current === before) return
        Sound.play(sound)
        turned()
    }

    ListView {
        id: pages

        property real place: drag.active ? drag.place : pager.glide >= 0 ? pager.glide : pager.current ///< in pages

        function follow() {
            contentX = originX + (pager.forward < 0 ? place * width : contentWidth - (place + 1) * width)
        }

        anchors.fill: parent
        orientation: ListView.Horizontal
        interactive: false
        currentIndex: -1
        cacheBuffer: 0 // it would make pages bit by bit, and one that is half made when its scene ends makes noise
        displayMarginBeginning: pager.keepsAll ? Math.max(0, count * width) : 0
        displayMarginEnd: displayMarginBeginning
        clip: true
        onPlaceChanged: follow()
        onContentWidthChanged: Qt.callLater(follow)
        onOriginXChanged: Qt.callLater(follow)
        onCountChanged: if (count > 0 && pager.current >= count) pager.current = count - 1
        Behavior on place {
            id: move
            NumberAnimation {
                // Asked with each new target: the page that is let go of would still be held
                duration: { move.targetValue; return drag.active || pager.glide >= 0 ? 0 : Theme.calm }
                easing.type: Easing.OutCubic
            }
        }
    }
    DragHandler {
        id: drag

        readonly property real pulled: pager.forward * (centroid.position.x - centroid.pressPosition.x)
        readonly property real wanted: pager.current + pulled / pager.width
        readonly property real within: Math.max(0, Math.min(pager.count - 1, wanted))
        readonly property real place: within + (wanted - within) / 3 // it resists beyond the ends
        property real time ///< of this drag, in seconds
        property var trail: [] ///< the last tenth of a second; a pointer's own speed stays when it stops

        function note() {
            if (active) trail = trail.filter((point) => time - point.time < 0.1).concat({ time, pulled, wanted })
        }
        function release() {
            const first = trail[0], last = trail[trail.length - 1]
            const speed = (last.pulled - first.pulled) / Math.max(1 / 60, last.time - first.time)
            const swiped = Math.abs(speed) > pager.swipeSpeed
            pager.turnTo(swiped ? pager.current + Math.sign(speed) : Math.round(last.wanted), "Swoosh")
            if (!swiped) pager.slowReleased(speed === 0)
        }

        target: null
        enabled: pager.interactive
        yAxis.enabled: false
        onTimeChanged: note()
        onPulledChanged: note()
        onActiveChanged: {
            if (!active) return release()
            trail = []
            time = 0
            note()
        }
    }
    NumberAnimation { target: drag; property: "time"; running: drag.active; from: 0; to: 1000; duration: 1000000 }

    PageDots {
        visible: pager.dots && count > 1
        count: pager.count
        current: pager.current
        anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 8 }
    }
    component Arrow: ArrowButton {
        readonly property int step: forward ? 1 : -1
        visible: pager.arrows && pager.current + step >= 0 && pager.current + step < pager.count
        anchors { verticalCenter: parent.verticalCenter; margins: 12 }
        onClicked: pager.turnTo(pager.current + step, "LoadingIn")
    }
    Arrow { objectName: "previous"; anchors.left: parent.left }
    Arrow { objectName: "next"; forward: true; anchors.right: parent.right }
}
