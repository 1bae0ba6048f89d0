import QtQuick
import Brisundal.Data
import Brisundal.Kit

/** A new player's name. The tutorials' character asks for it. */
DialogFrame {
    id: view

    objectName: "naming"
    title: Texts.of("change_name")

    Picture {
        name: "tutor_laugh"
        size: 420
        anchors.horizontalCenter: parent.horizontalCenter
    }
    GameText {
        width: parent.width
        text: Texts.of("your_new_name")
        font.pixelSize: Theme.large
        wrapMode: Text.NoWrap
    }
    GameField {
        id: field
        objectName: "newName"
        width: parent.width
        maximumLength: 20
        text: view.dialog.suggestion
        suggests: true
        horizontalAlignment: TextInput.AlignHCenter
        onAccepted: view.dialog.setNameClicked(text)
    }
    GameButton {
        objectName: "ok"
        anchors.horizontalCenter: parent.horizontalCenter
        width: 420
        text: Texts.of("ok")
        ground: Theme.go
        onClicked: view.dialog.setNameClicked(field.text)
    }
}
