import QtQuick
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Settings

/** The account's e-mail address: connect one, or log in with one. A step shows what it needs, and nothing else. */
DialogFrame {
    id: view

    readonly property DialogEmail account: dialog as DialogEmail
    property int step: account.step
    property string email: UserData.email
    readonly property bool isLogin: step === DialogEmail.LoginAddress || step === DialogEmail.LoginCode
    readonly property bool isCode: step === DialogEmail.Code || step === DialogEmail.LoginCode
    readonly property bool isAddress: step === DialogEmail.Address || step === DialogEmail.LoginAddress

    function sendAddress() {
        isLogin ? account.onClickCheckLoginEmail(address.text) : account.onClickCheckEmail(address.text, again.text)
    }
    function sendCode() { isLogin ? account.onClickCheckLoginCode(code.text) : account.onClickedVerificationCode(code.text) }

    title: Texts.of("email")
    closeButton: true

    Picture {
        name: view.step === DialogEmail.Connected ? "check" : "mail"
        size: 220
        anchors.horizontalCenter: parent.horizontalCenter
        Rays { z: -1; size: 460; turning: false; anchors.centerIn: parent }
    }
    GameText {
        width: parent.width
        height: 190
        text: Texts.of(view.account.status || (view.step === DialogEmail.Connected ? "email_safe" : view.isLogin ? "other_account_desc" : "email_desc"))
    }
    GameText {
        visible: view.step === DialogEmail.Connected
        width: parent.width
        height: 80
        text: view.email
        color: Theme.highlight
        wrapMode: Text.NoWrap
    }
    Column {
        visible: view.step === DialogEmail.Choice
        width: parent.width
        spacing: Theme.gap
        GameButton {
            width: parent.width
            text: Texts.of("connect_email")
            ground: Theme.go
            onClicked: view.account.onClickedRegister()
        }
        GameButton {
            width: parent.width
            text: Texts.of("other_account")
            onClicked: view.account.onClickLogin()
        }
    }
    GameField {
        id: address
        objectName: "address"
        visible: view.isAddress
        width: parent.width
        placeholderText: Texts.of("email_address")
        inputMethodHints: Qt.ImhEmailCharactersOnly
        onAccepted: view.isLogin ? view.sendAddress() : again.forceActiveFocus()
    }
    GameField {
        id: again
        objectName: "again"
        visible: view.step === DialogEmail.Address
        width: parent.width
        placeholderText: Texts.of("email_address_again")
        inputMethodHints: Qt.ImhEmailCharactersOnly
        onAccepted: view.sendAddress()
    }
    DigitsField {
        id: code
        objectName: "code"
        visible: view.isCode
        width: parent.width
        placeholderText: Texts.of("code_digits")
        onVisibleChanged: clear()
        onAccepted: view.sendCode()
    }
    Row {
        visible: view.isAddress || view.isCode
        width: parent.width
        spacing: Theme.gap
        ArrowButton {
            id: back
            objectName: "back"
            enabled: !view.account.waiting
            onClicked: view.account.onClickBack()
        }
        GameButton {
            width: parent.width - back.width - parent.spacing
            text: Texts.of(view.isAddress ? "send_code" : view.isLogin ? "login" : "confirm_code")
            ground: Theme.go
            enabled: !view.account.waiting && !(view.isLogin && view.account.locked)
            onClicked: view.isAddress ? view.sendAddress() : view.sendCode()
        }
    }
}
