import QtQuick
import Brisundal.Clans

ClanView {
    id: sample

    readonly property var variants: ["leader", "guest", "actions"]
    property string variant: "leader"

    showsScore: variant !== "guest"
    popup: ({ top: true, clan: made.clan(1), list: made, waiting: false, requested: false, buttons: variant === "guest" ? ["requestJoin"] : ["edit", "leaderMessage", "leave"] })
    Component.onCompleted: Qt.callLater(() => {
        made.showMembers()
        if (variant === "actions") actions.show(made.member(1).card, made.member(1).actions)
    })

    SampleClans { id: made; topUserCount: sample.showsScore ? 5 : 0 }
}
