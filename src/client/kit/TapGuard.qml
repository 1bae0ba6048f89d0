import QtQuick
import Brisundal.Engine

/**
 * Swallows taps on its parent for a moment after that has appeared, so that the second half of a double tap doesn't hit
 * it. Every dialog and every Tappable has one; declare it last in a panel that comes up under the finger.
 */
MouseArea {
    property bool held: false ///< its parent isn't there yet, or no longer
    property bool awaited: false ///< a player waits for its parent, which takes the first tap
    property bool weighty: false ///< its parent costs or ends something: a finger that just taps on never reaches it
    property bool asleep: false ///< it has tried to, and its parent shows that until it rests
    property alias duration: moment.duration
    readonly property bool arrived: !held && !awaited && parent.visible && parent.enabled
    readonly property bool stray: weighty && TapRun.began <= since
    property real since ///< when its parent has come

    /** The parent means something else from now on. */
    function restart() {
        since = TapRun.now()
        moment.restart()
    }

    objectName: moment.running || stray ? "appearing" : ""
    anchors.fill: parent
    visible: held || moment.running || stray
    onPressed: asleep = weighty
    onVisibleChanged: if (!visible) asleep = false
    onArrivedChanged: if (arrived) restart()
    Component.onCompleted: if (arrived) restart()

    PauseAnimation { id: moment; duration: 350 }
}
