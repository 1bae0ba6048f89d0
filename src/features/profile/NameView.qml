import QtQuick
import Brisundal.Data
import Brisundal.Kit

DialogFrame {
    id: view

    objectName: "naming"
    title: Texts.of("change_name")
    closeButton: true

    UserProfileItem {
        anchors.horizontalCenter: parent.horizontalCenter
        card: OwnPlayerCard.card
    }
    GameField {
        id: field
        objectName: "newName"
        width: parent.width
        maximumLength: 20
        placeholderText: Texts.of("your_new_name")
        horizontalAlignment: TextInput.AlignHCenter
        onAccepted: view.dialog.onClickSetName(text)
    }
    GameButton {
        objectName: "ok"
        anchors.horizontalCenter: parent.horizontalCenter
        width: 420
        text: Texts.of("ok")
        ground: Theme.go
        onClicked: view.dialog.onClickSetName(field.text)
    }
}
