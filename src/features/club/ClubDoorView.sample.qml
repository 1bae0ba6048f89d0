import QtQuick
import Brisundal.Chat
import Brisundal.Club

ClubDoorView {
    readonly property var variants: ["Open", "Closed", "Unanswered"]
    property string variant: "Open"

    door: ({
        state: ClubDoor[variant],
        members: ["Mira", "Bartholomew Featherstone", "نیلوفر", "Çağla", "Kian"].map((name, id) => ({ id, card: room.card(name) }))
    })

    SampleRoom { id: room }
}
