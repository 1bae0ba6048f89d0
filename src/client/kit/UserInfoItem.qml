import QtQuick
import Brisundal.Kit

/** A player in a list of friends or of a search: who it is, when they were last here, and what can be done with them. */
Plate {
    id: row

    required property var card ///< a PlayerCard
    property string age ///< "5 min ago"; empty when it isn't known

    signal avatarClicked
    signal challengeClicked
    signal chatClicked

    implicitWidth: 984
    implicitHeight: 200

    Tappable {
        id: avatar
        objectName: "avatar"
        anchors { left: parent.left; leftMargin: Theme.gap; verticalCenter: chat.verticalCenter }
        width: Theme.touch
        height: Theme.touch
        onPressed: Sound.play("Click")
        onClicked: row.avatarClicked()
        UserProfileItem { card: row.card; size: 132; named: false; anchors.centerIn: parent }
    }
    Column {
        anchors { left: avatar.right; right: challenge.left; margins: Theme.gap; verticalCenter: chat.verticalCenter }
        GameText { width: parent.width; height: 70; horizontalAlignment: Text.AlignLeft; text: row.card.name; wrapMode: Text.NoWrap; elide: Text.ElideRight }
        GameText {
            visible: row.age
            width: parent.width
            height: 50
            horizontalAlignment: Text.AlignLeft
            text: row.age
            color: Theme.textSoft
            font.pixelSize: Theme.tiny
        }
    }
    IconButton { id: challenge; objectName: "challenge"; picture: "duel"; ground: Theme.go; y: chat.y; anchors { right: chat.left; rightMargin: 12 } onClicked: row.challengeClicked() }
    IconButton { id: chat; objectName: "chat"; picture: "chat"; y: 22; anchors { right: parent.right; rightMargin: Theme.gap } onClicked: row.chatClicked() }
}
