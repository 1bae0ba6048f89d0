import Brisundal.Phone

PhoneAccountView {
    id: sample

    readonly property var variants: ["number", "code", "exists", "info", "verified", "whole"]
    property string variant

    dialog: VelmoraPhoneDialog {
        open: true
        page: ({ code: VelmoraPhoneDialog.EnterCode, exists: VelmoraPhoneDialog.AccountExists, info: VelmoraPhoneDialog.EditInfo })[sample.variant]
            ?? VelmoraPhoneDialog.PhonePage
        phone: "09123456789"
        canResend: true
        loginSuccess: sample.variant === "verified"
    }
    identity: ({
        phone: variant === "number" ? "" : "09123456789",
        fullName: variant === "whole" ? "Alexandrina Konstantinova" : "",
        nationalId: variant === "whole" ? "1234567891" : ""
    })
}
