import QtQuick
import Brisundal.Settings

OptionsView {
    readonly property var variants: ["typical", "full"]
    property string variant
    readonly property bool full: variant === "full"

    dialog: DialogOptions { open: true }
    email: full ? "gambler@brisundal.example" : ""
    phone: full ? "09123456789" : ""
    links: full ? [{ text: "social_pictures", picture: "heart", gems: 10, note: "" }, { text: "social_group", picture: "friends", gems: 0, note: "again_click" }] : []
    ways: (full ? [{ text: "tutorial", picture: "question", address: "" }] : []).concat([{ text: "support", picture: "support", address: "" }])
}
