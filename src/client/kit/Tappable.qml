import QtQuick
import QtQuick.Controls.Basic
import Brisundal.Engine
import Brisundal.Kit

/** What every button, card, cell and tab is made of. It has no look of its own, and takes no taps while it appears. */
AbstractButton {
    /** A quick player waits for it, as for their turn: it answers as soon as it is there and enabled. */
    property alias awaited: guard.awaited
    /** It costs or ends something: a finger that just taps on, for what was there before, never reaches it. */
    property alias weighty: guard.weighty
    readonly property alias asleep: guard.asleep ///< until that finger rests

    /** Takes no taps for a moment, nor the one that has begun: for when it begins to do something else. */
    function pause() {
        guard.restart()
        if (pressed) InputBlocker.letGo()
    }

    TapGuard { id: guard; z: 100 }
}
