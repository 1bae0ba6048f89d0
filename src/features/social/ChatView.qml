import QtQuick
import Brisundal.Chat
import Brisundal.Data
import Brisundal.Kit

/** A private chat. The partner stands in the title's place, and a menu holds what can be done with them. */
PageFrame {
    id: view

    property var chat: dialog
    property bool menuOpen: false

    objectName: "privateChat"

    component Choice: GameButton { width: 560; textSize: Theme.normal; onClicked: view.menuOpen = false }

    ChatPanel {
        anchors { fill: parent; topMargin: -Theme.gap }
        room: view.chat.room
        sendsMasters: false
        waiting: room.loading && count === 0
        emptyText: Texts.of("no_chats")
    }
    Item {
        parent: view
        anchors.fill: parent

        Tappable {
            objectName: "partner"
            y: Theme.gap
            anchors { left: parent.left; right: more.left; leftMargin: 196; rightMargin: Theme.gap }
            height: Theme.touch
            onPressed: Sound.play("Click")
            onClicked: view.chat.onClickAvatar()

            UserProfileItem { id: portrait; y: 6; anchors.left: parent.left; card: view.chat.card; size: 128; named: false }
            GameText {
                anchors { fill: parent; leftMargin: portrait.width + 32 }
                horizontalAlignment: Text.AlignLeft
                text: view.chat.card.name
                color: view.chat.card.premium ? Theme.premium : Theme.text
                font.pixelSize: Theme.large
                wrapMode: Text.NoWrap
                elide: Text.ElideRight
            }
        }
        BackArea {
            visible: view.menuOpen
            dialog: view.chat
            onClicked: view.menuOpen = false
            onBack: view.menuOpen = false
            Rectangle { anchors.fill: parent; color: Theme.shade; opacity: 0.6 }
        }
        IconButton {
            id: more
            objectName: "chatMenu"
            y: Theme.gap
            anchors { right: parent.right; rightMargin: Theme.gap }
            picture: "menu"
            onClicked: view.menuOpen = !view.menuOpen
        }
        Plate {
            visible: view.menuOpen
            anchors { top: more.bottom; topMargin: Theme.gap; right: more.right }
            width: choices.width + 2 * Theme.gap
            height: choices.height + 2 * Theme.gap + depth
            ground: Theme.dialog

            Column {
                id: choices
                x: Theme.gap
                y: Theme.gap
                spacing: 20

                Choice { text: Texts.of("challenge_player"); picture: "duel"; ground: Theme.go; onClicked: view.chat.onClickChallenge() }
                Choice { text: Texts.of(view.chat.isFriend ? "unfavorite" : "favorite"); picture: view.chat.isFriend ? "heart_broken" : "heart"; onClicked: view.chat.onClickFavorite() }
                Choice { text: Texts.of(view.chat.isBlocked ? "unblock" : "block"); picture: "lock"; onClicked: view.chat.onClickBlock() }
                Choice { text: Texts.of("chat_terms"); picture: "info"; onClicked: view.chat.onClickTerms() }
                Choice { text: Texts.of("chat_delete"); picture: "close"; ground: Theme.stop; onClicked: view.chat.onClickDelete() }
            }
        }
    }
}
