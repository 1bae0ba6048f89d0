import QtQuick
import Brisundal.Kit
import Brisundal.Social

/** Leads from a match to the chat with its opponent. */
PopupRow {
    property var menu ///< a MatchMenu

    label: "chat"
    objectName: "matchChat"
    picture: "chat"
    offered: chat.offered
    onClicked: {
        menu.open = false
        chat.onClickedChat()
    }

    MatchChat { id: chat }
}
