import QtQuick
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Content
import Brisundal.Rewards
import Brisundal.Collection

PageFrame {
    id: view

    readonly property var album: dialog.album

    objectName: "album"
    title: Texts.of(album.name)
    ground: CollectionLook.ground

    Item {
        id: head
        y: -Theme.gap
        width: parent.width
        height: 420

        RemotePicture { anchors.fill: parent; kind: AssetLoader.AlbumBG; number: view.album.id; fillMode: Image.PreserveAspectCrop }
        RemotePicture {
            id: logo
            anchors { left: parent.left; leftMargin: 32; verticalCenter: parent.verticalCenter }
            width: 360
            height: 360
            kind: AssetLoader.AlbumMainLogo
            number: view.album.id
        }
        Rectangle {
            anchors { left: logo.right; right: parent.right; top: parent.top; bottom: parent.bottom; margins: 32 }
            radius: Theme.radius
            color: Qt.alpha(Theme.outline, 0.7)
            CentredGrid {
                y: Theme.gap
                width: parent.width
                cellWidth: 150
                spacing: 40
                Repeater {
                    model: view.album.rewards
                    ResourceItem { required property var modelData; card: modelData; size: 150 }
                }
            }
            GameProgress {
                anchors { left: parent.left; right: parent.right; bottom: parent.bottom; margins: 32 }
                value: view.album.owned
                total: view.album.count
            }
        }
    }
    ScrollList {
        id: list
        anchors { top: head.bottom; topMargin: 12; bottom: way.visible ? way.top : parent.bottom; bottomMargin: 12 }
        width: parent.width
        model: view.dialog.sets
        waiting: view.dialog.waiting
        emptyText: Texts.of("no_answer")
        emptyPicture: "offline"
        delegate: Plate {
            id: set

            required property var modelData

            width: list.rowWidth
            height: masters.height + 56
            ground: modelData.complete ? Theme.special : Theme.panel

            CentredGrid {
                id: masters
                y: Theme.gap
                anchors { left: parent.left; leftMargin: Theme.gap }
                width: 760
                cellWidth: 240
                cellHeight: 310
                spacing: 16
                enabled: false
                Repeater {
                    model: set.modelData.masters
                    MasterItem { required property var modelData; masterId: modelData.id; unlocked: modelData.unlocked }
                }
            }
            Repeater {
                model: set.modelData.rewards
                ResourceItem {
                    required property var modelData
                    anchors { right: parent.right; rightMargin: 52; verticalCenter: parent.verticalCenter }
                    size: 150
                    card: set.modelData.complete ? Object.assign({}, modelData, { label: Texts.of("collected") }) : modelData
                    opacity: set.modelData.complete ? 0.5 : 1
                }
            }
            Picture {
                visible: set.modelData.complete
                anchors { right: parent.right; rightMargin: 16; top: parent.top; topMargin: 16 }
                name: "check"
            }
        }
    }
    GameButton {
        id: way
        objectName: "findMasters"
        visible: view.album.source !== undefined
        anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: Theme.margin }
        width: 860
        text: visible ? Texts.of("found_in", Texts.of(view.album.source)) : ""
        picture: view.album.source === "DiceWorld" ? "globe" : "chest_master"
        ground: Theme.reward
        onClicked: view.dialog.onClickCollect()
    }
}
