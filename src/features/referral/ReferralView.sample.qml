import QtQuick
import Brisundal.Data

ReferralView {
    readonly property var variants: ["some", "nobody"]
    property string variant: "some"

    code: 1234567
    referral: ({
        waiting: false, leaving: 0, levelThreshold: 5, currentCount: variant === "some" ? 4 : 0,
        thresholds: [[0, 1, "gem", 50], [1, 3, "ticket", 5], [3, 5, "chest_gold", 0], [5, 10, "gem", 1500], [10, 20, "parcel", 0]].map(
            ([from, count, picture, amount]) => ({ from, count, card: { picture, amount, label: "", layers: [], remoteKind: -1, copies: 1 } })),
        invites: (variant === "some" ? ["Bartholomew Featherstone", "نیلوفر"] : []).map((name, i) => ({
            id: i + 1, level: 12 - 10 * i,
            card: { name, level: Texts.number(12 - 10 * i), picture: "", clanLogo: -1, premium: false, me: false, layers: ["avatar/face_1", "avatar/eye_5", "avatar/mouth_0", "avatar/hair_" + (3 + i)] }
        }))
    })
}
