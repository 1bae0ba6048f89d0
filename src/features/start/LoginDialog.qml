import QtQuick
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Start

/** Two steps to an account that exists already, and a way around them. */
DialogFrame {
    id: view

    readonly property DialogLogin login: dialog as DialogLogin

    title: Texts.of("known_device")

    Picture {
        name: "empty_games"
        size: 320
        anchors.horizontalCenter: parent.horizontalCenter
        Rays { z: -1; size: 560; turning: false; anchors.centerIn: parent }
    }
    GameText {
        width: parent.width
        height: 180
        text: Texts.of(view.login.status || "known_device_desc")
    }
    Column {
        visible: !view.login.enteringCode
        width: parent.width
        spacing: Theme.gap
        GameField {
            id: email
            width: parent.width
            placeholderText: Texts.of("email_address")
            inputMethodHints: Qt.ImhEmailCharactersOnly
            onAccepted: view.login.onClickCheckLoginEmail(text)
        }
        GameButton {
            width: parent.width
            text: Texts.of("send_code")
            ground: Theme.go
            picture: "mail"
            enabled: !view.login.waiting
            onClicked: view.login.onClickCheckLoginEmail(email.text)
        }
    }
    Column {
        visible: view.login.enteringCode
        width: parent.width
        spacing: Theme.gap
        DigitsField {
            id: code
            width: parent.width
            placeholderText: Texts.of("code_digits")
            onAccepted: view.login.onClickCheckLoginCode(text)
        }
        Row {
            width: parent.width
            spacing: Theme.gap
            ArrowButton {
                id: back
                enabled: !view.login.waiting
                onClicked: view.login.onClickBack()
            }
            GameButton {
                width: parent.width - back.width - parent.spacing
                text: Texts.of("login")
                ground: Theme.go
                enabled: !view.login.waiting && !view.login.locked
                onClicked: view.login.onClickCheckLoginCode(code.text)
            }
        }
    }
    GameButton {
        text: Texts.of("new_account")
        anchors.horizontalCenter: parent.horizontalCenter
        enabled: !view.login.waiting
        onClicked: view.login.onClickCreateNewUser()
    }
}
