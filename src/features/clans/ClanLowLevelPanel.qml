import QtQuick
import Brisundal.Clans
import Brisundal.Data
import Brisundal.Kit

/** What clans are, for a player who can't have one yet. */
Item {
    id: panel

    property int level

    Picture { name: "rays"; size: 1000; opacity: 0.35; anchors.centerIn: picture }
    Picture { id: picture; name: "clan_team"; size: 680; anchors { horizontalCenter: parent.horizontalCenter; bottom: card.top; bottomMargin: 50 } }
    Plate {
        id: card
        anchors { horizontalCenter: parent.horizontalCenter; top: parent.verticalCenter; topMargin: 130 }
        width: 900
        height: 400
        ground: ClanGround { }

        Ribbon { text: Texts.of("clan"); anchors.horizontalCenter: parent.horizontalCenter; y: -height / 2 }
        GameText { x: Theme.margin; y: 76; width: parent.width - 2 * x; height: 130; text: Texts.of("feature_clan_description") }
        Picture { id: lock; y: 226; anchors { left: parent.left; leftMargin: Theme.margin } name: "lock"; size: 120 }
        GameText {
            anchors { left: lock.right; right: parent.right; margins: Theme.gap; verticalCenter: lock.verticalCenter }
            height: 130
            text: Texts.of("required_level", panel.level)
            color: Theme.highlight
        }
    }
}
