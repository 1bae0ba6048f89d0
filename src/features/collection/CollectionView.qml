import QtQuick
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Rewards
import Brisundal.Collection

/** A cabinet with three drawers. */
PageFrame {
    id: view

    readonly property int tab: dialog.selectedTab
    readonly property int worn: dialog.selectedCover || UserData.diceCover
    readonly property int equipped: dialog.covers.includes(worn) ? worn : 1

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
        anchors { top: tabs.bottom; topMargin: 12; bottom: parent.bottom; left: parent.left; right: parent.right }
        leftMargin: 20
        rightMargin: 20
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
        id: covers

        readonly property int missing: Math.min(60, Math.max(0, view.dialog.totalCovers - view.dialog.covers.length))
        visible: view.tab === DialogCollection.Covers
        model: [...view.dialog.covers, ...Array(missing).fill(0)]
        header: Column {
            width: 1040
            visible: view.dialog.covers.length > 0
            onHeightChanged: Qt.callLater(covers.positionViewAtBeginning) // it grows upwards, out of sight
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
            id: place
            readonly property bool free: modelData === 0
            Rectangle { // it waits for a die that the player doesn't have
                visible: place.free
                anchors.centerIn: parent
                width: 240
                height: 298
                radius: 32
                color: Qt.alpha(Theme.outline, 0.3)
                border { width: 4; color: Qt.alpha(CollectionLook.ground.rim, 0.3) }
                Picture { name: "die"; size: 150; opacity: 0.22; anchors.centerIn: parent }
            }
            Loader {
                active: !place.free
                anchors.centerIn: parent
                sourceComponent: DiceItem {
                    diceId: place.modelData
                    equipped: diceId === view.equipped
                    onClicked: view.dialog.onClickDiceItem(place.index)
                }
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
