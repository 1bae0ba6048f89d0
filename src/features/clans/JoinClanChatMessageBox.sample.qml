import QtQuick
import Brisundal.Clans

Item {
    JoinClanChatMessageBox { x: 48; y: 200; bubble: Item { property var line: ({ isInvite: true }) } }
}
