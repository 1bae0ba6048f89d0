import QtQuick
import Brisundal.Kit
import Brisundal.Menu

/** A strip of banners with two ends, whose pace the server sets. Nothing fills it today: the home page has `BannerStage`. */
Carousel {
    id: strip

    property real rest: Infinity ///< seconds until the next banner

    autoScroll: false
    infiniteScroll: false
    onDragEnded: rest = times.scrollOffset()
    Component.onCompleted: Qt.callLater(() => rest = times.scrollOffset())

    BannerScrollTimes { id: times }
    IdleMotion {
        pause: 0.25
        running: strip.visible && strip.count > 1 && !strip.dragging
        onPlay: {
            strip.rest -= pause
            if (strip.rest > 0) return
            strip.rest = times.scrollInterval()
            strip.currentIndex = (strip.currentIndex + 1) % strip.count
        }
    }
}
