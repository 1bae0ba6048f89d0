import QtQuick
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Rewards

/** Before a new match both players face each other. If there is no opponent yet, the search goes on while the player begins. */
Item {
    id: opening

    property var me ///< a MatchPlayer
    property var opponent
    property var booster ///< the player's, a BoosterCard
    property bool open: false
    property real closeness: open ? 1 : 0

    signal seen ///< a tap: nobody has to wait

    visible: closeness > 0
    Behavior on closeness { id: move; NumberAnimation { duration: Theme.calm; easing { type: move.targetValue ? Easing.OutBack : Easing.InBack; overshoot: 1 } } }

    component Side: Item {
        id: side
        property var player
        property var booster
        property Ground ground
        property int from ///< -1: it comes from the left
        width: parent.width
        height: Math.min(660, opening.height * 0.33)
        x: from * width * (1 - opening.closeness)

        Plate {
            anchors { fill: parent; leftMargin: -60; rightMargin: -60 }
            ground: side.ground
            radius: 0
            depth: 24
        }
        Picture {
            name: "rays"
            size: parent.height * 1.5
            opacity: 0.5
            anchors.centerIn: portrait
            RotationAnimator on rotation { from: 0; to: 360; duration: 30000; loops: Animation.Infinite; running: opening.visible }
        }
        UserProfileItem {
            id: portrait
            card: side.player.card
            size: side.height * 0.56
            named: !side.player.searching
            anchors { horizontalCenter: parent.horizontalCenter; horizontalCenterOffset: side.player.searching || side.player.diceCover < 0 ? 0 : -side.from * 200 }
            y: side.height * (side.from === 1 && !side.player.searching ? 0.05 : 0.16)
            AvatarBoosterEffect { booster: side.booster; anchors.bottomMargin: portrait.height - portrait.size }
            BoosterBadge { multiplier: side.booster?.multiplier ?? -1; size: 170; y: portrait.size - 150; anchors { left: parent.left; leftMargin: -90 } }
        }
        DiceCover3D {
            visible: !side.player.searching && cover >= 0
            cover: side.player.diceCover
            size: side.height * 0.48
            anchors { horizontalCenter: parent.horizontalCenter; horizontalCenterOffset: side.from * 280; verticalCenter: portrait.verticalCenter; verticalCenterOffset: -30 }
        }
        GameText {
            visible: side.player.searching
            anchors.horizontalCenter: parent.horizontalCenter
            y: 10
            text: Texts.of("searching")
            font.pixelSize: Theme.large
        }
    }

    MouseArea { anchors.fill: parent; enabled: opening.open; onClicked: opening.seen() }
    Rectangle {
        anchors.fill: parent
        color: Theme.shade
        opacity: 0.85 * opening.closeness
    }
    Side {
        player: opening.opponent
        ground: Theme.special
        from: 1
        anchors { bottom: parent.verticalCenter; bottomMargin: 50 }
    }
    Side {
        player: opening.me
        booster: opening.booster
        ground: Theme.neutral
        from: -1
        anchors { top: parent.verticalCenter; topMargin: 50 }
    }
    Picture {
        name: "versus"
        size: 340
        anchors.centerIn: parent
        scale: opening.closeness
        rotation: 40 * (1 - opening.closeness)
        SequentialAnimation on anchors.verticalCenterOffset {
            running: opening.visible
            loops: Animation.Infinite
            NumberAnimation { to: -14; duration: 700; easing.type: Easing.InOutSine }
            NumberAnimation { to: 0; duration: 700; easing.type: Easing.InOutSine }
        }
    }
}
