import QtQuick
import Brisundal.Kit

/**
 * Lets its parent, a button that costs something, appear after all around it. It belongs where a game ends or a page opens
 * by itself: there a tap may be meant for something else, and nobody should pay before they have seen the price.
 *
 *     PriceButton { Latecomer { } }
 */
TapGuard {
    id: guard

    z: 101 // above the one that every button has
    duration: 800

    SequentialAnimation {
        running: guard.arrived
        PropertyAction { target: guard.parent; property: "opacity"; value: 0 }
        PauseAnimation { duration: guard.duration - 550 }
        NumberAnimation { target: guard.parent; property: "opacity"; to: 1; duration: 550 } // it can be read before it is ready
    }
}
