import QtQuick
import Brisundal.Coinshop
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Studio

/** The view of a `VelmoraAddressEditDialog`. Its button turns green when all is well, and else tells what is asked for. */
DialogFrame {
    id: view

    property var address: dialog.address
    readonly property var typed: ({ name: name.text, address: street.text, postalCode: postalCode.text, phone: phone.text })

    component Labelled: Column {
        property string key
        width: parent.width
        GameText { width: parent.width; height: 56; text: Texts.of(parent.key); color: Theme.textSoft; font.pixelSize: Theme.small }
    }

    objectName: "addressForm"
    title: Texts.of("delivery_address")
    ground: CoinGrounds.shelf
    closeButton: true

    Column {
        width: parent.width
        spacing: 16
        Labelled {
            key: "receiver_name"
            GameField { id: name; objectName: "name"; width: parent.width; text: view.address.name; maximumLength: 60; onAccepted: street.forceActiveFocus() }
        }
        Labelled {
            key: "street_address"
            GameField { id: street; objectName: "street"; width: parent.width; height: 230; wrapMode: TextInput.Wrap; font.pixelSize: Theme.small; text: view.address.address; maximumLength: 200; onAccepted: postalCode.forceActiveFocus() }
        }
        Labelled {
            key: "postal_code"
            DigitsField { id: postalCode; objectName: "postalCode"; width: parent.width; text: view.address.postalCode; digits: 10; onAccepted: phone.forceActiveFocus() }
        }
        Labelled {
            key: "phone_number"
            PhoneField { id: phone; objectName: "number"; width: parent.width; text: view.address.phone; onAccepted: view.dialog.submit(view.typed) }
        }
    }
    GameButton {
        width: parent.width
        text: Texts.of("save_address")
        ground: view.dialog.canSubmit(view.typed) ? Theme.go : Theme.disabled
        onClicked: view.dialog.submit(view.typed)
    }
}
