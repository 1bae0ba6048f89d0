import QtQuick
import Brisundal.Rewards

Item {
    id: sample

    readonly property var variants: ["album", "set"]
    property string variant

    MasterMoment {
        anchors.centerIn: parent
        page: QtObject {
            property string masterId
            property string albumId
            property string name: "Bartholomew the Lucky"
            property var masters: [1, 2, 3, 4, 5].map((id) => ({ id: "", owned: id < 3, isNew: id === 4 }))
            property var setReward: ({ picture: "gem", layers: [], remoteKind: -1, remoteNumber: -1, amount: 250, label: "", copies: 1, chest: false })
            property int totalStars: 120
            property int stars: 74
            property bool setShown: sample.variant === "set"
            property bool joined: setShown
        }
    }
}
