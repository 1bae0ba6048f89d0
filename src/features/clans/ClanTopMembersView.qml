import QtQuick
import Brisundal.Clans
import Brisundal.Kit
import Brisundal.Leaderboard

PageFrame {
    id: view

    property var members: dialog ///< a ClanTopMembersDialog

    title: members.title
    ground: ClanGround { }
    infoButton: !members.waiting
    onInfo: members.moreInfo()

    RankingView {
        anchors.fill: parent
        list: view.members.list
        waiting: view.members.waiting
        emptyPicture: "empty_clan"
        delegate: UserRow { onClicked: view.members.showProfile(record.userId) }
    }
}
