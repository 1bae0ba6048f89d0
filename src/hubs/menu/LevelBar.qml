import QtQuick
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Menu

/** The experience within the player's level. What is gained flies to its star. */
FillBar {
    width: 224
    height: 60
    textInset: 50
    ground: Theme.special // white digits are read on it, too: a Persian zero is only a dot
    fraction: xp.progress
    text: xp.targetXp ? Texts.outOf(xp.currentXp, xp.targetXp) : ""

    XPBar { id: xp }
    Picture {
        name: "experience"
        size: 88
        anchors { horizontalCenter: parent.left; horizontalCenterOffset: 12; verticalCenter: parent.verticalCenter }
        FlightTarget { resource: "exp" }
    }
}
