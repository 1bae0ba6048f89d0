import QtQuick
import Brisundal.Data
import Brisundal.Kit

/** The mascot cheers a payment, or regrets it. */
DialogFrame {
    id: view

    title: Texts.of(dialog.success ? "purchase_success" : "error")

    Picture {
        name: view.dialog.success ? "victory" : "defeat"
        size: 460
        anchors.horizontalCenter: parent.horizontalCenter
        Rays { z: -1; visible: view.dialog.success; size: 700; anchors.centerIn: parent }
    }
    GameText {
        width: parent.width
        text: Texts.of(view.dialog.success ? "successful_trans" : "unsuccessful_trans")
        fontSizeMode: Text.FixedSize
    }
    GameButton {
        objectName: "ok"
        anchors.horizontalCenter: parent.horizontalCenter
        width: 440
        ground: view.dialog.success ? Theme.go : Theme.neutral
        text: Texts.of("ok")
        onClicked: view.dialog.close()
    }
}
