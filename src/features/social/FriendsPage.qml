import QtQuick
import Brisundal.Data
import Brisundal.Kit

/** The player's friends. While there is a search, what it has found takes their place. */
Item {
    id: page

    required property var social

    function search() { Qt.inputMethod.commit(); name.focus = false; social.onClickSearchName(name.text) }

    onVisibleChanged: name.clear()

    GameField {
        id: name
        objectName: "searchName"
        y: 8
        anchors { left: parent.left; right: find.left; leftMargin: Theme.margin; rightMargin: Theme.gap }
        placeholderText: Texts.of("find_player")
        maximumLength: 30
        onTextEdited: if (text === "") page.social.endSearch()
        onAccepted: page.search()
    }
    IconButton { id: find; objectName: "search"; y: 8; anchors { right: parent.right; rightMargin: Theme.margin } picture: "search"; onClicked: page.search() }
    ScrollList {
        id: list
        anchors { top: name.bottom; bottom: invite.top; left: parent.left; right: parent.right; margins: Theme.gap + 4 }
        model: page.social.players
        emptyPicture: page.social.status === "no_friends" ? "social_friends" : "social_search"
        emptyText: Texts.of(page.social.status)
        delegate: UserInfoItem {
            required property var modelData
            objectName: "player" + modelData.id
            width: list.rowWidth
            card: modelData.card
            age: modelData.age
            onAvatarClicked: Routes.open("Profile/" + modelData.id)
            onChallengeClicked: Routes.open("Match/Challenge/" + modelData.id)
            onChatClicked: Routes.open("Chat/" + modelData.id)
        }
    }
    GameButton {
        id: invite
        objectName: "invite"
        anchors { bottom: parent.bottom; bottomMargin: 36; horizontalCenter: parent.horizontalCenter }
        width: 720
        text: Texts.of("invite_friends")
        picture: "share"
        ground: Theme.reward
        onClicked: page.social.onShareClicked()
    }
}
