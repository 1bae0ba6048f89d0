import QtQuick
import Brisundal.Board
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Rewards

/** A board is crossed, or all of them. */
Item {
    id: view

    required property BoardDialog dialog

    objectName: "board done"

    DialogFrame {
        dialog: view.dialog
        title: Texts.of("board_well_done")
        ground: BoardLooks.jungle

        Item {
            width: parent.width
            height: 380

            Rays { anchors.centerIn: parent; size: 600 }
            Picture { anchors.centerIn: parent; size: 380; name: view.dialog.last ? "trophy" : "board_finish" }
        }

        GameText { width: parent.width; height: 240; text: view.dialog.description; font.pixelSize: 50 }

        GameButton {
            objectName: "ok"
            anchors.horizontalCenter: parent.horizontalCenter
            width: 480
            text: Texts.of(view.dialog.last ? "ok" : "continue")
            ground: Theme.reward
            onClicked: view.dialog.close()
        }
    }

    Confetti { anchors.fill: parent; Component.onCompleted: burst() }
}
