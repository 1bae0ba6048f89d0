import QtQuick
import Brisundal.Menu

PopupView {
    readonly property var variants: ["typical", "long"]
    property string variant

    dialog: Popup { open: true }
    title: "The winter cup begins"
    message: "Seven days, seven boards, and a chest for everybody who plays them all. ".repeat(variant === "long" ? 14 : 1)
    picture: "qrc:/assets/pictures/trophy.svg"
    links: [{ text: "continue" }, { text: "not_now" }]
}
