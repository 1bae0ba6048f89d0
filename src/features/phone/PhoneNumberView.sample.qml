import Brisundal.Phone

PhoneNumberView {
    id: sample

    readonly property var variants: ["number", "code", "registered", "remove"]
    property string variant

    dialog: PhoneNumebrManager {
        open: true
        panel: Math.max(0, sample.variants.indexOf(sample.variant))
        error: sample.variant === "code" ? "invalid_code" : ""
    }
    phone: "09123456789"
}
