import QtQuick
import Brisundal.Menu

PopupView {
    dialog: Popup { open: true }
    title: "The winter cup begins"
    message: "Seven days, seven boards, and a chest for everybody who plays them all."
    picture: "qrc:/assets/pictures/trophy.svg"
    links: [{ text: "continue" }, { text: "not_now" }]
}
