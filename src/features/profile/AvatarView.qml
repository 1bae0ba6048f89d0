import QtQuick
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Menu

/** A mirror, and below it the parts, each tried on the face in the mirror. */
PageFrame {
    id: view

    property var tiles: dialog.tiles

    objectName: "wardrobe"
    title: Texts.of("customize_avatar")
    ground: Theme.special

    component Tag: Rectangle {
        property alias picture: sign.name
        property alias text: words.text

        anchors.horizontalCenter: parent.horizontalCenter
        width: row.width + 32
        height: 60
        radius: 30
        color: Theme.outline
        Row {
            id: row
            anchors.centerIn: parent
            spacing: 6
            Picture { id: sign; size: 48 }
            GameText { id: words; height: 48; font.pixelSize: Theme.tiny; wrapMode: Text.NoWrap }
        }
    }

    Item {
        id: mirror
        width: parent.width
        height: 480

        Rays { anchors.centerIn: parent; size: 620; opacity: 0.4 }
        Plate {
            id: glass
            anchors.centerIn: parent
            width: 440
            height: 452
            radius: 110
            ground: UserData.hasGoldenAvatar ? Theme.reward : Theme.neutral
            Avatar {
                anchors { fill: parent; margins: 24; bottomMargin: 36 }
                layers: view.dialog.preview
                onLayersChanged: bounce.restart()
            }
            NumberAnimation on scale { id: bounce; from: 0.92; to: 1; duration: Theme.calm; easing.type: Easing.OutBack }
        }
        HeaderCounter {
            objectName: "moreGems"
            anchors { right: parent.right; rightMargin: 20 }
            width: 284
            picture: "gem"
            held: UserResourceManager.gem.amount
            onClicked: view.dialog.openShop()
        }
    }
    Tabs {
        id: tabs
        anchors { top: mirror.bottom; topMargin: 12; horizontalCenter: parent.horizontalCenter }
        width: 1040
        model: ["face", "eye", "mouth", "hair", "accessory"].map((part) => ({ text: Texts.of(part), name: part }))
        current: view.dialog.tab
        onChosen: (index) => {
            view.dialog.onTabSelected(index)
            grid.positionViewAtBeginning()
        }
    }
    ScrollGrid {
        id: grid
        anchors { top: tabs.bottom; topMargin: 12; bottom: buttons.top; horizontalCenter: parent.horizontalCenter }
        width: 1040
        columns: 4
        cellHeight: 290
        model: view.tiles
        delegate: Tappable {
            id: tile

            required property var modelData

            objectName: "part" + modelData.id
            width: grid.cellWidth
            height: grid.cellHeight
            onPressed: Sound.play("Click")
            onClicked: view.dialog.selectAvatar(modelData.id)

            Plate {
                anchors { fill: parent; margins: 14; bottomMargin: 30 }
                radius: 36
                ground: tile.modelData.chosen ? Theme.reward : tile.modelData.level ? Theme.disabled : Theme.panel
                sunk: tile.down ? 1 : 0
                Avatar { x: 12; y: 10 + parent.surfaceY; width: 208; height: 208; layers: tile.modelData.layers }
            }
            Picture { visible: tile.modelData.worn; name: "check"; size: 76; anchors { right: parent.right; rightMargin: 4 } }
            Tag {
                visible: tile.modelData.level > 0
                picture: "lock"
                text: Texts.of("level") + " " + Texts.number(tile.modelData.level)
            }
            Tag {
                visible: tile.modelData.price > 0
                anchors { bottom: parent.bottom; bottomMargin: 4 }
                picture: "gem"
                text: Texts.number(tile.modelData.price)
            }
        }
    }
    Row {
        id: buttons
        property real shown: view.dialog.hasChoice ? 1 : 0
        anchors.horizontalCenter: parent.horizontalCenter
        y: parent.height - 200 * shown
        topPadding: Theme.gap
        visible: shown > 0
        enabled: view.dialog.hasChoice
        spacing: Theme.gap
        Behavior on shown { NumberAnimation { duration: Theme.quick; easing.type: Easing.OutCubic } }

        GameButton {
            objectName: "cancel"
            width: 380
            text: Texts.of("cancle")
            onClicked: view.dialog.onClickedCancel()
        }
        PriceButton {
            objectName: "wear"
            width: 560
            text: Texts.of(price > 0 ? "buy_avatar" : "select_avatar")
            currency: price > 0 ? "gem" : "free"
            price: view.dialog.price
            onClicked: view.dialog.onClickedBuyButton()
        }
    }
}
