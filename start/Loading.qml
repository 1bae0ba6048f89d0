import QtQuick
import Brisundal.Kit

/** The first thing a player sees: the game's name, and how far it is on its way to the server. */
Item {
    id: scene

    Column {
        anchors.centerIn: parent
        spacing: Theme.gap
        GameText { text: "Brisundal"; font.pixelSize: Theme.giant; raised: true }
    }
}
