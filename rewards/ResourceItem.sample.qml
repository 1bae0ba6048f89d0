import QtQuick
import Brisundal.Rewards

Grid {
    id: sample
    function card(more) {
        return Object.assign({ picture: "", layers: [], remoteKind: -1, remoteNumber: -1, amount: 0, label: "", copies: 1, chest: false }, more)
    }
    anchors.centerIn: parent
    columns: 3
    spacing: 90
    Repeater {
        model: [
            card({ picture: "gem", amount: 50 }),
            card({ picture: "experience", amount: 123456789 }),
            card({ picture: "chest_ruby", label: "Ruby chest", chest: true }),
            card({ picture: "chest_silver", label: "Silver chest", copies: 128, chest: true }),
            card({ picture: "ticket_golden", label: "90 min" }),
            card({ layers: ["avatar/complete_2"] }),
            card({ layers: ["avatar/accessory_3"] }),
            card({ remoteKind: 1, remoteNumber: 4, label: "Watermelon dice of the summer" }),
            card({ picture: "parcel", label: "Table lamp" })
        ]
        ResourceItem { required property var modelData; card: modelData; amountPrefix: "+"; size: 220 }
    }
    ResourceItem { card: sample.card({ picture: "gem", amount: 5 }); size: 90 }
}
