import QtQuick
import Brisundal.Chat

ChatView {
    id: sample

    readonly property var variants: ["talk", "empty", "menu"]
    property string variant: "talk"

    menuOpen: variant === "menu"
    chat: ({ top: true, room, card: room.card("Bartholomew Featherstone"), isFriend: true, isBlocked: false })

    SampleRoom { id: room; property bool loading: false; empty: sample.variant === "empty"; draft: empty ? "" : "See you at 8" }
}
