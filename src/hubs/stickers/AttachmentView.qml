import QtQuick
import Brisundal.Content
import Brisundal.Data
import Brisundal.Kit

/** The dice masters that the player has. */
PickerSheet {
    id: view
    objectName: "attachment"

    GameText {
        anchors { left: parent.left; right: view.closeButton.left; top: parent.top; margins: Theme.gap }
        height: Theme.touch
        text: Texts.of("attachment_title")
        font.pixelSize: Theme.large
    }
    ScrollGrid {
        id: grid
        anchors { fill: parent; margins: 12; topMargin: 190 }
        columns: 4
        cellHeight: cellWidth + 50
        model: view.dialog.masters
        waiting: view.dialog.waiting
        emptyText: Texts.of(view.dialog.unanswered ? "no_answer" : "attachment_no_master")
        emptyPicture: "album"
        delegate: Tappable {
            id: cell
            required property int modelData
            objectName: "master" + modelData
            width: grid.cellWidth
            height: grid.cellHeight
            onClicked: view.dialog.onClickMaster(modelData)

            MasterPicture { number: cell.modelData; x: 14; width: parent.width - 28; height: width; scale: cell.down ? 1.1 : 1 }
            GameText {
                anchors { fill: parent; margins: 6; topMargin: parent.width - 24 }
                text: Texts.of("master_" + cell.modelData)
                font.pixelSize: Theme.tiny
                lineHeight: 0.8
            }
        }
    }
    GameButton {
        objectName: "retry"
        visible: view.dialog.unanswered && !view.dialog.waiting
        anchors { bottom: parent.bottom; bottomMargin: Theme.margin; horizontalCenter: parent.horizontalCenter }
        width: 520
        text: Texts.of("retry")
        picture: "refresh"
        onClicked: view.dialog.onClickRetry()
    }
}
