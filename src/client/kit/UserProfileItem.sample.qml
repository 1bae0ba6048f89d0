import QtQuick
import Brisundal.Data
import Brisundal.Kit

Item {
    id: sample

    function player(name, level, layers, more = {}) {
        return Object.assign({ name, level, layers, picture: "", clanLogo: -1, premium: false, me: false }, more)
    }
    readonly property var players: [
        player("Mina", Texts.number(7), ["avatar/face_1", "avatar/eye_2", "avatar/mouth_3", "avatar/hair_4", "avatar/accessory_1"]),
        player("Alexandrina Konstantinova", Texts.number(1204), ["avatar/face_3", "avatar/eye_1", "avatar/mouth_1", "avatar/hair_9", "avatar/accessory_5"], { clanLogo: 3, premium: true }),
        player("نازنین", Texts.number(12), ["avatar/complete_2"], { clanLogo: 1 }),
        player("????", "-", [], { picture: "question" }),
        player("Card grid", "", [], { picture: "dice" })
    ]
    Grid {
        anchors.centerIn: parent
        columns: 2
        spacing: 90
        Repeater {
            model: sample.players
            UserProfileItem { required property var modelData; card: modelData; size: 320 }
        }
        UserProfileItem { card: sample.players[1]; size: 150 }
    }
}
