import Brisundal.Settings

EmailView {
    readonly property var variants: ["choice", "address", "code", "connected", "login"]
    property string variant

    dialog: DialogEmail { open: true }
    step: [DialogEmail.Choice, DialogEmail.Address, DialogEmail.Code, DialogEmail.Connected, DialogEmail.LoginAddress][variants.indexOf(variant)]
    email: "gambler.with.a.long.name@brisundal.example"
}
