import QtQuick
import Brisundal.Data
import Brisundal.Rewards

Item {
    id: sample

    function card(more) {
        return Object.assign({ picture: "", layers: [], remoteKind: -1, remoteNumber: -1, amount: 0, label: "", copies: 1, chest: false }, more)
    }
    readonly property var cards: [
        card({ picture: "gem", amount: 50 }),
        card({ picture: "experience", amount: 123456789 }),
        card({ picture: "chest_ruby", label: "Ruby chest", chest: true }),
        card({ picture: "chest_silver", label: "صندوق نقره‌ای", copies: 128, chest: true }),
        card({ picture: "ticket_golden", label: Texts.amount(90, "minutes") }),
        card({ layers: ["avatar/complete_2"] }),
        card({ layers: ["avatar/face_1", "avatar/eye_2", "avatar/mouth_3", "avatar/hair_4", "avatar/accessory_3"] }),
        card({ picture: "cover_4", label: "Watermelon dice of the summer" }),
        card({ picture: "parcel", label: "Table lamp" })
    ]

    Grid {
        anchors.centerIn: parent
        columns: 3
        spacing: 90
        Repeater {
            model: sample.cards
            ResourceItem { required property var modelData; card: modelData; amountPrefix: "+"; size: 220 }
        }
        ResourceItem { card: sample.cards[0]; size: 100 }
    }
}
