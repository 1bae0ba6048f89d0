import QtQuick
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Menu
import Brisundal.Studio

/** The row of ☰ that leads to the player's account on the platform, and tells whether there is one. */
MenuRow {
    label: "platform_account"
    picture: "studio"
    address: "Studio/Profile"

    Rectangle {
        anchors { right: parent.right; rightMargin: Theme.gap; bottom: parent.bottom; bottomMargin: -14 }
        width: status.implicitWidth + 36
        height: 46
        radius: height / 2
        color: Theme.outline
        GameText {
            id: status
            anchors.centerIn: parent
            text: Texts.of(StudioPlatform.linked ? "connected_email" : "disconnected_email")
            color: StudioPlatform.linked ? Theme.good : Theme.bad
            font.pixelSize: Theme.tiny
            fontSizeMode: Text.FixedSize
        }
    }
}
