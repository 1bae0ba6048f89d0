import QtQuick
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Phone
import Brisundal.Studio

/** The view of the `VelmoraPhoneDialog`. */
DialogFrame {
    id: view

    readonly property VelmoraPhoneDialog account: dialog as VelmoraPhoneDialog
    property var identity: account.identity

    objectName: "phoneAccount"
    title: Texts.of("phone_account")
    closeButton: true

    PhoneStep {
        visible: view.account.page === VelmoraPhoneDialog.PhonePage && !view.identity.phone
        picture: "phone"
        words: Texts.of(number.tooLong ? "wrong_phone_number" : "phone_account_desc")
        alarming: number.tooLong
        PhoneField {
            id: number
            objectName: "number"
            width: parent.width
            onAccepted: view.account.onLogin(text)
        }
        GameButton {
            width: parent.width
            text: Texts.of("send_code")
            ground: Theme.go
            enabled: number.complete
            onClicked: view.account.onLogin(number.text)
        }
    }
    PhoneStep {
        visible: view.account.page === VelmoraPhoneDialog.PhonePage && !!view.identity.phone
        picture: view.account.loginSuccess ? "check" : "id_card"
        words: Texts.of(view.account.loginSuccess ? "Phone_registered_successfully" : "registered_phone")
        PhoneFact { label: Texts.of("phone_number"); value: Texts.digits(view.identity.phone) }
        PhoneFact { visible: value; label: Texts.of("full_name"); value: view.identity.fullName }
        PhoneFact { visible: view.identity.nationalId; label: Texts.of("national_id"); value: Texts.digits(view.identity.nationalId) }
        GameButton {
            objectName: "editInfo"
            width: parent.width
            text: Texts.of(view.identity.fullName ? "edit_account_info" : "add_account_info")
            picture: "pencil"
            ground: view.identity.fullName ? Theme.neutral : Theme.go
            textSize: Theme.normal
            onClicked: view.account.onEditInfo()
        }
    }
    PhoneStep {
        visible: view.account.page === VelmoraPhoneDialog.EnterCode
        picture: "sms"
        words: Texts.of("sms_code_sent", Texts.digits(view.account.phone))
        onVisibleChanged: code.clear()
        DigitsField {
            id: code
            objectName: "code"
            width: parent.width
            placeholderText: Texts.of("code_digits")
            digits: 9
            onAccepted: if (length) view.account.onConfirmCode(text)
        }
        GameText {
            visible: !resend.visible
            width: parent.width
            height: Theme.touch
            text: Texts.of("resend_code_in", Texts.timer(view.account.resendIn))
            color: Theme.textSoft
            font.pixelSize: Theme.small
        }
        GameButton {
            id: resend
            visible: view.account.resendIn === 0
            width: parent.width
            text: Texts.of("resend_code")
            textSize: Theme.normal
            onVisibleChanged: code.clear()
            onClicked: view.account.onResend()
        }
        BackAndOn {
            text: Texts.of("confirm_code")
            ready: code.length > 0
            onBack: view.account.onGoBack()
            onConfirmed: view.account.onConfirmCode(code.text)
        }
    }
    PhoneStep {
        visible: view.account.page === VelmoraPhoneDialog.AccountExists
        picture: "warning"
        words: Texts.of("account_exists", Texts.digits(view.account.phone))
        BackAndOn {
            text: Texts.of("switch_account")
            onBack: view.account.onGoBack()
            onConfirmed: view.account.onConfirmSwitch()
        }
    }
    PhoneStep {
        visible: view.account.page === VelmoraPhoneDialog.EditInfo
        picture: "id_card"
        words: Texts.of("account_info_desc")
        onVisibleChanged: {
            name.text = view.identity.fullName
            nationalId.text = view.identity.nationalId
        }
        GameField {
            id: name
            objectName: "name"
            width: parent.width
            horizontalAlignment: TextInput.AlignHCenter
            placeholderText: Texts.of("full_name")
            maximumLength: 60
            onAccepted: nationalId.forceActiveFocus()
        }
        DigitsField { id: nationalId; objectName: "nationalId"; width: parent.width; placeholderText: Texts.of("national_id"); digits: 20 }
        BackAndOn {
            text: Texts.of("confirm")
            ready: name.text.trim() && nationalId.length > 0
            onBack: view.account.onGoBack()
            onConfirmed: view.account.onConfirmInfo(name.text, nationalId.text)
        }
    }
}
