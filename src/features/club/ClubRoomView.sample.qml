import QtQuick
import Brisundal.Chat

ClubRoomView {
    readonly property var variants: ["talk", "members"]
    property string variant: "talk"

    showsMembers: variant === "members"
    room: SampleRoom {
        crowded: true
        readonly property var members: ["Mira", "Bartholomew Featherstone", "نیلوفر", "Çağla", "Kian"].map((name, id) => ({ id, card: card(name) }))
    }
}
