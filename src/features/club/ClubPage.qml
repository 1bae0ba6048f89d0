import QtQuick
import Brisundal.Club
import Brisundal.Kit

/** The club's tab: its door, or the room once the player is in. */
Item {
    required property Item page
    readonly property bool atDoor: page.visible && !ClubChatState.joined

    width: page.width
    height: page.height
    onAtDoorChanged: if (atDoor) clubDoor.knock()
    Component.onCompleted: if (atDoor) clubDoor.knock()

    ClubDoorView { visible: !ClubChatState.joined; anchors.fill: parent; door: ClubDoor { id: clubDoor } }
    Loader {
        active: ClubChatState.joined
        anchors.fill: parent
        sourceComponent: ClubRoomView { room: ClubChatManager { } }
        onLoaded: Sound.play("SwishIn")
    }
}
