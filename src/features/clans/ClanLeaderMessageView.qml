import QtQuick
import Brisundal.Clans
import Brisundal.Data
import Brisundal.Kit

DialogFrame {
    id: view
    objectName: "leaderMessageBox"

    property date readyAt: dialog.readyAt

    title: Texts.of("clan_leader_message")
    closeButton: true
    ground: ClanGround { }

    ClanTextBox { id: words; objectName: "words"; width: parent.width; height: 340; placeholderText: Texts.of("clan_leader_message_hint") }
    CountDownLabel { id: pause; anchors.horizontalCenter: parent.horizontalCenter; targetTime: view.readyAt; label: "remaining_time" }
    GameButton {
        objectName: "sendToAll"
        anchors.horizontalCenter: parent.horizontalCenter
        width: 620
        enabled: !pause.visible && words.text.trim() !== ""
        text: Texts.of("clan_send_to_all")
        picture: "mail"
        ground: Theme.go
        onClicked: view.dialog.onBtnSendMessage(words.text)
    }
}
