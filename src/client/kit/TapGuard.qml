import QtQuick

/**
 * Swallows taps on its parent for a moment after that has appeared, so that the second half of a double tap doesn't hit
 * it. Every dialog and every Tappable has one; declare it last in a panel that comes up under the finger.
 */
MouseArea {
    property bool held: false ///< its parent isn't there yet, or no longer
    property bool awaited: false ///< a player waits for its parent, which takes the first tap
    property alias duration: moment.duration
    readonly property bool arrived: !held && !awaited && parent.visible && parent.enabled

    /** The parent means something else from now on. */
    function restart() { moment.restart() }

    objectName: moment.running ? "appearing" : ""
    anchors.fill: parent
    visible: held || moment.running
    onArrivedChanged: if (arrived) restart()
    Component.onCompleted: if (arrived) restart()

    PauseAnimation { id: moment; duration: 350 }
}
