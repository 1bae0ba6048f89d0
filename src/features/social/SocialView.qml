import QtQuick
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Social

/** Three pages below their tabs. The club's is brought by the club, and gets the `page` that it is to fill. */
PageFrame {
    id: view

    property var social: dialog

    objectName: "social"
    title: Texts.of("social_title")

    Tabs {
        id: tabs
        anchors.horizontalCenter: parent.horizontalCenter
        model: [{ text: Texts.of("chats"), picture: "chat", name: "chatsTab", badge: view.social.unread },
            { text: Texts.of("friends"), picture: "friends", name: "friendsTab" },
            { text: Texts.of("club"), picture: "club_sign", name: "clubTab" }].slice(0, view.social.hasClub ? 3 : 2)
        current: view.social.tab
        onChosen: (index) => view.social.onTabSelected(index)
    }
    Item {
        anchors { fill: parent; topMargin: tabs.height + Theme.gap }

        ScrollList {
            id: list
            visible: view.social.tab === Social.Chats
            anchors { fill: parent; leftMargin: Theme.gap + 4; rightMargin: Theme.gap + 4 }
            model: view.social.conversations
            waiting: view.social.asking && count === 0
            emptyPicture: "chat_empty"
            emptyText: Texts.of("no_messeges")
            delegate: ConversationItem {
                required property var modelData
                objectName: "conversation" + modelData.id
                width: list.rowWidth
                conversation: modelData
                onClicked: view.social.onConversationClick(modelData.id)
            }
        }
        FriendsPage { visible: view.social.tab === Social.Friends; anchors.fill: parent; social: view.social }
        Item {
            id: club
            visible: view.social.tab === Social.Club
            anchors.fill: parent
            Slot { place: "Social/Club"; given: ({ page: club }) }
        }
    }
}
