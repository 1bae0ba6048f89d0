import QtQuick
import Brisundal.Kit

/** A hand that shows a newcomer what to tap. */
Picture {
    id: pointer

    property Item target ///< null: there is nothing to show

    name: "hand"
    size: 190
    visible: target
    x: target ? target.mapToItem(parent, target.width / 2, 0).x - size * 0.42 : 0
    y: target ? target.mapToItem(parent, 0, target.height / 2).y + 10 : 0

    SequentialAnimation on scale {
        running: pointer.visible
        loops: Animation.Infinite
        NumberAnimation { from: 1.15; to: 0.9; duration: 350; easing.type: Easing.InQuad }
        NumberAnimation { from: 0.9; to: 1.15; duration: 450; easing.type: Easing.OutQuad }
        PauseAnimation { duration: 200 }
    }
}
