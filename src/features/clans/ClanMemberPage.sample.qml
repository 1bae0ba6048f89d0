import QtQuick
import Brisundal.Clans
import Brisundal.Chat

ClanMemberPage {
    anchors.fill: parent
    clan: made.clan(1)
    room: QtObject {
        readonly property var lines: [
            talk.said("", "One more?"),
            Object.assign(talk.said("نیلوفر", "سلام! امروز 3 تا Quorvo آوردم"), { role: "Leader" }),
            { id: 0, senderId: 51, kind: "notice", text: "Mira +", good: true, own: false, age: "", mark: "none" }
        ]
        property string draft
        property bool frozen: false
        property bool waiting: false
        property int onlineMemberCount: 12
        property bool offersChallenge: true
        property date challengeReadyAt: new Date(0)
    }

    SampleClans { id: made }
    SampleRoom { id: talk; crowded: true }
}
