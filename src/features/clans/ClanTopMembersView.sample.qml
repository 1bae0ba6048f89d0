import QtQuick
import Brisundal.Clans

ClanTopMembersView {
    members: ({ title: "Lucky Stars", waiting: false, list: made })
    Component.onCompleted: Qt.callLater(made.showMembers)

    SampleClans { id: made }
}
