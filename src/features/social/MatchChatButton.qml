import QtQuick
import Brisundal.Kit
import Brisundal.Social

IconButton {
    objectName: "matchChat"
    visible: chat.offered
    picture: "chat"
    ground: Theme.panel
    onClicked: chat.onClickedChat()

    MatchChat { id: chat }
}
