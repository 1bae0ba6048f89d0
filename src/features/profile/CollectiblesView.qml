import QtQuick
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Rewards
import Brisundal.Profile

PageFrame {
    id: view

    readonly property bool albums: dialog.kind === DialogCollectibles.Albums

    objectName: "collectibles"
    title: Texts.of(["dices", "masters", "albums"][dialog.kind])

    ScrollGrid {
        id: grid
        anchors { fill: parent; leftMargin: 20; rightMargin: 20 }
        columns: view.albums ? 1 : 4
        cellHeight: view.albums ? 460 : 340
        model: view.dialog.items
        waiting: view.dialog.waiting
        emptyText: Texts.of(view.dialog.failed ? "no_answer" : "nothing_collected")
        emptyPicture: view.dialog.failed ? "offline" : "empty_rewards"
        delegate: [cover, master, album][view.dialog.kind]

        component Cell: Item {
            required property var modelData
            width: GridView.view.cellWidth
            height: GridView.view.cellHeight
            enabled: false
        }
        Component { id: cover; Cell { DiceItem { anchors.centerIn: parent; diceId: parent.modelData.id } } }
        Component { id: master; Cell { MasterItem { anchors.centerIn: parent; masterId: parent.modelData.id; albumId: parent.modelData.albumId } } }
        Component { id: album; Cell { AlbumItem { anchors.centerIn: parent; album: parent.modelData } } }
    }
}
