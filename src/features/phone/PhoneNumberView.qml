import QtQuick
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Phone
import Brisundal.Studio

/** The view of the `PhoneNumebrManager`. What has gone wrong takes the place of a step's words. */
DialogFrame {
    id: view

    readonly property PhoneNumebrManager manager: dialog as PhoneNumebrManager
    property string phone: StudioId.phone

    function orError(words: string): string { return manager.error ? Texts.of(manager.error) : words }

    objectName: "phoneNumber"
    title: Texts.of("phone")
    closeButton: true

    PhoneStep {
        visible: view.manager.panel === PhoneNumebrManager.GetPhone
        picture: "phone"
        words: view.orError(Texts.of(view.manager.isLogin ? "phone_login_desc" : "phone_desc"))
        alarming: view.manager.error
        onVisibleChanged: number.clear()
        PhoneField {
            id: number
            objectName: "number"
            width: parent.width
            onTextEdited: view.manager.inputChanged()
            onAccepted: view.manager.getPhoneClicked(text)
        }
        GameButton {
            width: parent.width
            text: Texts.of("send_code")
            ground: Theme.go
            onClicked: view.manager.getPhoneClicked(number.text)
        }
        GameButton {
            width: parent.width
            text: Texts.of(view.manager.isLogin ? "back" : "other_account")
            textSize: Theme.normal
            onClicked: view.manager.show(view.phone ? PhoneNumebrManager.PhoneRegistered : PhoneNumebrManager.GetPhone, !view.manager.isLogin)
        }
    }
    PhoneStep {
        visible: view.manager.panel === PhoneNumebrManager.EnterCode
        picture: "sms"
        words: view.orError(Texts.of("sms_code_sent", Texts.digits(view.manager.phoneNumber)))
        alarming: view.manager.error
        onVisibleChanged: code.clear()
        DigitsField {
            id: code
            objectName: "code"
            width: parent.width
            placeholderText: Texts.of("code_digits")
            onTextEdited: view.manager.inputChanged()
            onAccepted: view.manager.enterCodeClicked(text)
        }
        BackAndOn {
            text: Texts.of(view.manager.isLogin ? "login" : "confirm_code")
            onBack: view.manager.show(PhoneNumebrManager.GetPhone, view.manager.isLogin)
            onConfirmed: view.manager.enterCodeClicked(code.text)
        }
    }
    PhoneStep {
        visible: view.manager.panel === PhoneNumebrManager.PhoneRegistered
        picture: "check"
        words: Texts.of("registered_phone")
        PhoneFact { label: Texts.of("phone_number"); value: Texts.digits(view.phone) }
        GameButton {
            width: parent.width
            text: Texts.of("other_account")
            textSize: Theme.normal
            onClicked: view.manager.show(PhoneNumebrManager.GetPhone, true)
        }
        GameButton {
            width: parent.width
            text: Texts.of("remove_phone")
            ground: Theme.stop
            textSize: Theme.normal
            onClicked: view.manager.show(PhoneNumebrManager.VerifyDelete)
        }
    }
    PhoneStep {
        visible: view.manager.panel === PhoneNumebrManager.VerifyDelete
        picture: "warning"
        words: view.orError(Texts.of("remove_phone_warning"))
        alarming: view.manager.error
        BackAndOn {
            text: Texts.of("remove_phone")
            ground: Theme.stop
            onBack: view.manager.show(PhoneNumebrManager.PhoneRegistered)
            onConfirmed: view.manager.deleteNumber()
        }
    }
}
