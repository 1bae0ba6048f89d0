import QtQuick
import Brisundal.Kit

/** A hand that shows a newcomer what to tap. */
Picture {
    id: pointer

    property point place ///< where its finger points
    property int taps: 0 ///< that it has shown since it came

    name: "hand"
    size: 190
    x: place.x - size * 0.42
    y: place.y
    transformOrigin: Item.Top
    rotation: place.y > parent.height * 0.85 ? 180 : 0 // from above, where there is no room below
    onVisibleChanged: taps = 0

    SequentialAnimation on scale {
        running: pointer.visible
        loops: Animation.Infinite
        NumberAnimation { from: 1.2; to: 0.95; duration: 350; easing.type: Easing.InQuad }
        NumberAnimation { from: 0.95; to: 1.2; duration: 450; easing.type: Easing.OutQuad }
        ScriptAction { script: ++pointer.taps }
        PauseAnimation { duration: 200 }
    }
}
