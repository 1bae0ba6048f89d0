import QtQuick
import Brisundal.Kit

/** All stickers of a pack. One that hasn't arrived takes no taps. */
ScrollGrid {
    id: grid

    property var pack ///< see StickersGroupPanel
    property bool picks: true

    signal picked(int index)

    columns: 4
    model: pack?.pictures ?? []
    waiting: count === 0
    delegate: Tappable {
        id: cell
        required property int index
        required property var modelData
        objectName: "sticker" + index
        width: grid.cellWidth
        height: grid.cellHeight
        enabled: grid.picks && picture.loaded
        onClicked: grid.picked(index)

        StickerPicture {
            id: picture
            anchors.centerIn: parent
            source: cell.modelData
            size: cell.width - 16
            scale: cell.down ? 1.15 : 1
            Behavior on scale { NumberAnimation { duration: Theme.blink } }
        }
    }
}
