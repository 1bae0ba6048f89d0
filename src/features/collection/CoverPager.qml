import QtQuick
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Collection

ShowcasePager {
    id: view

    objectName: "coverPager"
    model: dialog.dices
    delegate: Item {
        id: page

        required property int modelData
        readonly property bool equipped: modelData === UserData.diceCover

        width: ListView.view.width
        height: ListView.view.height

        Ribbon { y: 100; anchors.horizontalCenter: parent.horizontalCenter; text: Texts.of("cover_" + page.modelData) }
        Rays { anchors.centerIn: parent; size: 1000; turning: false }
        DiceRotator {
            anchors.centerIn: parent
            cover: page.modelData
            onDraggingChanged: view.interactive = !dragging
        }
        GameButton {
            objectName: "select"
            y: 1260
            anchors.horizontalCenter: parent.horizontalCenter
            width: 560
            enabled: !page.equipped
            text: Texts.of(page.equipped ? "equipped" : "select")
            ground: Theme.go
            onClicked: view.dialog.onClickSelect(page.modelData)
        }
    }
}
