import QtQuick
import Brisundal.Chat
import Brisundal.Data

SocialView {
    readonly property var variants: ["chats", "noChats", "friends", "noFriends", "notFound"]
    property string variant: "chats"
    readonly property var people: ["Mira", "Bartholomew Featherstone", "نیلوفر"].map((name, id) => ({
        id, card: room.card(name), news: [128, 1, 0][id], age: Texts.duration(3540),
        preview: ["<b>Good game!</b> 🎲", "WWWWWWWWWWWWWWWWWWWWWWWWW ...", "امروز 3 تا Quorvo آوردم"][id]
    }))

    social: ({
        tab: variant.endsWith("hats") ? 0 : 1, hasClub: variant !== "noFriends", unread: variant === "noChats" ? 0 : 2, asking: false,
        conversations: variant === "chats" ? people : [], players: variant === "friends" ? people : [],
        status: variant === "notFound" ? "not_found" : "no_friends"
    })

    SampleRoom { id: room }
}
