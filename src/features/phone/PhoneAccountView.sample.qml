import Brisundal.Phone

PhoneAccountView {
    id: sample

    readonly property var variants: ["number", "code", "resend", "exists", "info", "verified", "whole"]
    property string variant

    dialog: VelmoraPhoneDialog {
        open: true
        page: ({ code: VelmoraPhoneDialog.EnterCode, resend: VelmoraPhoneDialog.EnterCode, exists: VelmoraPhoneDialog.AccountExists, info: VelmoraPhoneDialog.EditInfo })[sample.variant]
            ?? VelmoraPhoneDialog.PhonePage
        phone: "09123456789"
        resendIn: sample.variant === "code" ? 299 : 0
        loginSuccess: sample.variant === "verified"
    }
    identity: ({
        phone: variant === "number" ? "" : "09123456789",
        fullName: variant === "whole" ? "Alexandrina Konstantinova" : "",
        nationalId: variant === "whole" ? "1234567891" : ""
    })
}
