import QtQuick
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Rewards
import Brisundal.Collection

/** A cabinet with three drawers. */
PageFrame {
    id: view

    readonly property int tab: dialog.selectedTab
    readonly property int equipped: dialog.covers.includes(UserData.diceCover) ? UserData.diceCover : 1

    objectName: "collection"
    title: Texts.of("collectables")
    ground: CollectionLook.ground
    infoButton: true
    onInfo: dialog.onClickInfo()

    Tabs {
        id: tabs
        anchors.horizontalCenter: parent.horizontalCenter
        width: 1040
        model: ["dices", "masters", "albums"].map((name) => ({ text: Texts.of(name), name }))
        current: view.tab
        onChosen: (index) => view.dialog.onTabSelected(index)
    }
    component Drawer: ScrollGrid {
        anchors { top: tabs.bottom; topMargin: 12; bottom: parent.bottom; horizontalCenter: parent.horizontalCenter }
        width: 1040
        columns: 4
        cellHeight: 340
        waiting: view.dialog.waiting
        emptyText: Texts.of("no_answer")
        emptyPicture: "offline"
    }
    component Cell: Item {
        required property int index
        required property var modelData
        width: GridView.view.cellWidth
        height: GridView.view.cellHeight
    }

    Drawer {
        visible: view.tab === DialogCollection.Covers
        model: view.dialog.covers
        header: Column {
            width: 1040
            visible: view.dialog.covers.length > 0
            MachineStrip {
                anchors.horizontalCenter: parent.horizontalCenter
                model: DiceMachineEntries.all()
                affordables: view.dialog.affordables
            }
            GameText {
                objectName: "coverCount"
                width: parent.width
                height: 110
                text: Texts.of("your_covers") + " " + Texts.digits(`(${view.dialog.covers.length}/${view.dialog.totalCovers})`)
                color: Theme.highlight
            }
        }
        delegate: Cell {
            DiceItem {
                anchors.centerIn: parent
                diceId: parent.modelData
                equipped: diceId === view.equipped
                onClicked: view.dialog.onClickDiceItem(parent.index)
            }
        }
    }
    Drawer {
        objectName: "masterGrid"
        visible: view.tab === DialogCollection.Masters
        model: view.dialog.masters
        reuseItems: true
        delegate: Cell {
            MasterItem {
                anchors.centerIn: parent
                masterId: parent.modelData.id
                albumId: parent.modelData.albumId
                unlocked: parent.modelData.unlocked
                onClicked: view.dialog.onClickMaster(parent.index)
            }
        }
    }
    Drawer {
        visible: view.tab === DialogCollection.Albums
        columns: 1
        cellHeight: 460
        model: view.dialog.albums
        delegate: Cell {
            AlbumItem {
                anchors.centerIn: parent
                album: parent.modelData
                onClicked: view.dialog.onClickAlbum(parent.index)
            }
        }
    }
}
