import QtQuick
import Brisundal.Clans
import Brisundal.Kit

/** The clan's tab. Its panel is made when it is first looked at, since each asks the server for something. */
Item {
    id: page
    objectName: "clanPage"

    property bool seen: false

    onVisibleChanged: if (visible) seen = true
    Component.onCompleted: if (visible) seen = true

    Loader {
        id: panel
        anchors { fill: parent; topMargin: Theme.gap }
        active: page.seen
        sourceComponent: [lowLevel, guest, member][Clans.panel]
    }
    WaitingIndicator { visible: Clans.waiting && !panel.item?.waiting } // one sign at a time

    Component { id: lowLevel; ClanLowLevelPanel { level: Clans.minimumRequiredLevel } }
    Component { id: guest; ClanGuestPanel { browse: ClanBrowse { } } }
    Component { id: member; ClanMemberPage { clan: Clans.clan; room: ClanChat { } } }
}
