import QtQuick
import Brisundal.Content
import Brisundal.Kit
import Brisundal.Menu

/** The player's own card on the home page: the player, between their dice. Now and then the dice stir. */
Item {
    id: hero

    property var card ///< a PlayerCard
    property int diceCover ///< 0: the plain dice

    readonly property real size: Math.min(700, height - 70)

    component Die: RemotePicture {
        kind: AssetLoader.CoverIcon
        number: hero.diceCover > 0 ? hero.diceCover : ""
        height: width
    }
    component Hop: SequentialAnimation {
        id: hop
        property Item die
        property int turn
        ParallelAnimation {
            NumberAnimation { target: hop.die; property: "anchors.bottomMargin"; to: 90; duration: 220; easing.type: Easing.OutQuad }
            NumberAnimation { target: hop.die; property: "rotation"; to: hop.turn + 90; duration: 420; easing.type: Easing.InOutQuad }
            SequentialAnimation {
                PauseAnimation { duration: 220 }
                NumberAnimation { target: hop.die; property: "anchors.bottomMargin"; to: 0; duration: 420; easing.type: Easing.OutBounce }
            }
        }
        PropertyAction { target: hop.die; property: "rotation"; value: hop.turn }
    }

    Item {
        id: stage
        width: parent.width
        height: hero.size + 60
        anchors.centerIn: parent

        Rays { size: hero.size * 1.6; opacity: 0.4; turning: false; anchors.centerIn: avatar }
        Avatar {
            id: avatar
            layers: hero.card.layers
            width: hero.size
            height: hero.size
            anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 60 }
        }
        Plate {
            id: plate
            ground: hero.card.premium ? Theme.reward : Theme.neutral
            width: 470
            height: 120
            radius: 50
            depth: 14
            anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom }

            LevelBadge {
                id: level
                level: hero.card.level
                size: 68
                anchors { left: parent.left; leftMargin: 26; verticalCenter: parent.verticalCenter; verticalCenterOffset: -8 }
            }
            NameText {
                anchors { left: level.right; right: clan.left; top: parent.top; bottom: parent.bottom; margins: 8; bottomMargin: 20 }
                text: hero.card.name
                color: plate.ground.text
                font.pixelSize: 54
            }
            Picture {
                id: clan
                name: ClanLogos.getLogo(hero.card.clanLogo)
                size: name ? 72 : 0
                anchors { right: parent.right; rightMargin: 22; verticalCenter: parent.verticalCenter; verticalCenterOffset: -8 }
            }
        }
        Die {
            id: left
            width: 128
            rotation: -14
            anchors { horizontalCenter: plate.left; horizontalCenterOffset: -50; bottom: parent.bottom }
        }
        Die {
            id: right
            width: 108
            rotation: 12
            anchors { horizontalCenter: plate.right; horizontalCenterOffset: 46; bottom: parent.bottom }
        }
    }
    Tappable {
        enabled: MenuHub.isOffered(MenuHub.Avatar)
        anchors.centerIn: parent
        width: hero.size
        height: stage.height
        onPressed: Sound.play("Click")
        onClicked: MenuHub.press(MenuHub.Avatar)
    }
    Tappable {
        objectName: "clanLogo"
        visible: clan.name
        x: plate.x + clan.x + (clan.width - width) / 2
        y: stage.y + plate.y + (plate.height - height) / 2
        width: Theme.touch
        height: Theme.touch
        onPressed: Sound.play("Click")
        onClicked: Routes.open("Menu/ClanTournament")
    }
    IdleMotion {
        pause: 20
        running: hero.visible
        onPlay: Math.random() < 0.5 ? hopLeft.restart() : hopRight.restart()
    }
    Hop { id: hopLeft; die: left; turn: -14 }
    Hop { id: hopRight; die: right; turn: 12 }
}
