import QtQuick
import Brisundal.Data
import Brisundal.Kit

/** A kind of chest and how many of it the player has. It rattles while there are any. */
Tappable {
    id: chest

    property string kind ///< "gold"
    property int count

    readonly property Ground ground: ({ silver: silver, gold: gold, ruby: ruby })[kind]

    Ground { id: silver; high: "#5a86d8"; low: "#33509c"; rim: "#cfe2ff"; edge: "#1c2c62" }
    Ground { id: gold; high: "#d9771f"; low: "#8f3c1a"; rim: "#ffd08a"; edge: "#4d1a0e" }
    Ground { id: ruby; high: "#cf2f78"; low: "#84154f"; rim: "#ffa6c9"; edge: "#4a0a2d" }

    signal openAll

    objectName: kind + "Chest"
    height: 480
    onClicked: Sound.play("Click")

    background: Plate {
        id: plate
        ground: chest.ground
        sunk: chest.down ? 1 : 0
    }
    contentItem: Item {
        Rays { size: 320; turning: false; opacity: chest.count > 0 ? 0.9 : 0.4; anchors.centerIn: art }
        Picture { id: art; name: "chest_" + chest.kind; size: 220; y: 12 + plate.surfaceY; anchors.horizontalCenter: parent.horizontalCenter }
        GameText {
            x: 14
            anchors.top: art.bottom
            width: parent.width - 28
            height: 56
            text: Texts.of("chest_" + chest.kind + "Chest")
            font.pixelSize: Theme.small
            wrapMode: Text.NoWrap
        }
        GameButton {
            objectName: chest.count > 1 ? "openAll" : "look"
            anchors { left: parent.left; right: parent.right; bottom: parent.bottom; margins: 16; bottomMargin: 26 }
            horizontalPadding: 16
            ground: chest.count > 0 ? Theme.go : Theme.neutral
            textSize: Theme.normal
            text: Texts.of(chest.count > 1 ? "shelf_open_all" : chest.count > 0 ? "shelf_open" : "view")
            onClicked: chest.count > 1 ? chest.openAll() : chest.clicked()
        }
        CountBadge { count: chest.count; anchors { right: parent.right; top: parent.top; margins: -8 } }
    }

    IdleMotion { pause: 3; running: chest.visible && chest.count > 0 && !Dialogs.showing; onPlay: rattle.restart() }
    SequentialAnimation {
        id: rattle
        loops: 2
        NumberAnimation { target: art; property: "rotation"; to: -6; duration: 70 }
        NumberAnimation { target: art; property: "rotation"; to: 6; duration: 120 }
        NumberAnimation { target: art; property: "rotation"; to: 0; duration: 70 }
    }
}
