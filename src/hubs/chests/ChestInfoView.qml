import QtQuick
import Brisundal.Chests
import Brisundal.Data
import Brisundal.Kit

/** A chest, the odds of what is in it, and the buttons that fit how many the player has. */
DialogFrame {
    id: view

    readonly property int count: dialog.chestCount

    objectName: "chest_info"
    title: Texts.of(dialog.name)
    closeButton: true
    bodyWidth: 960

    Item {
        width: parent.width
        height: 440
        Rays { size: 620; anchors.centerIn: chest }
        ChestModel {
            id: chest
            model: view.dialog.model
            size: 420
            y: -40
            anchors.horizontalCenter: parent.horizontalCenter
            CountBadge { count: view.count > 1 ? view.count : 0; scale: 1.4; y: 80; anchors { left: parent.left; leftMargin: 350 } }
        }
        GameText {
            anchors { left: parent.left; right: parent.right; bottom: parent.bottom; bottomMargin: -16 }
            height: 70
            text: view.dialog.turns
            color: Theme.highlight
        }
    }
    Grid {
        columns: 3
        spacing: Theme.gap
        Repeater {
            model: view.dialog.lines
            Plate {
                required property var modelData
                width: 272
                height: 264
                radius: 32
                depth: 6
                ground: Theme.bar
                Item {
                    width: parent.width
                    opacity: modelData.chance === "-" ? 0.45 : 1
                    Picture { name: modelData.picture; size: 112; y: 16; anchors.horizontalCenter: parent.horizontalCenter }
                    GameText { x: 12; y: 130; width: 248; height: 60; text: modelData.amount; wrapMode: Text.NoWrap }
                    GameText { x: 12; y: 190; width: 248; height: 54; text: modelData.chance; color: Theme.good; font.pixelSize: Theme.small }
                }
            }
        }
    }
    Row {
        anchors.horizontalCenter: parent.horizontalCenter
        spacing: Theme.gap

        PriceButton {
            objectName: "buy"
            visible: view.count < 0
            width: 700
            text: Texts.of("buy")
            currency: "money"
            price: view.dialog.price
            onClicked: view.dialog.get()
        }
        GameButton {
            objectName: "collect"
            visible: view.count === 0
            width: 560
            picture: "shop"
            text: Texts.of("collect")
            onClicked: view.dialog.get()
        }
        GameButton {
            objectName: "open_all"
            visible: view.count > 1
            width: 470
            text: Texts.of("chest_open_all", view.count)
            onClicked: view.dialog.openAll()
        }
        GameButton {
            objectName: "open"
            visible: view.count > 0
            width: view.count > 1 ? 370 : 560
            ground: Theme.go
            text: Texts.of("chest_open")
            onClicked: view.dialog.openOne()
        }
    }
}
