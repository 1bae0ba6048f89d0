import QtQuick
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Rewards

/** One player in the header: portrait, name and total. Whoever is on turn shines. */
Tappable {
    id: side

    property var player ///< a MatchPlayer
    property var booster ///< a BoosterCard
    property Ground ground: Theme.neutral
    property bool turned: false ///< the portrait stands at the right edge

    readonly property bool onTurn: player.onTurn

    transform: Rotation {
        origin { x: side.width / 2; y: side.height / 2 }
        axis { x: 1; y: 0; z: 0 }
        angle: side.player.turnedAway ? 90 : 0
        Behavior on angle { NumberAnimation { duration: 240; easing.type: Easing.InOutQuad } }
    }
    background: Item {
        Plate {
            anchors.fill: parent
            ground: side.ground
            radius: Theme.radius
        }
        Rectangle {
            anchors { fill: parent; margins: -8 }
            radius: Theme.radius + 8
            color: "transparent"
            border { width: 10; color: Theme.highlight }
            opacity: side.onTurn ? 1 : 0
            Behavior on opacity { NumberAnimation { duration: Theme.quick } }
        }
    }
    contentItem: Item {
        UserProfileItem {
            id: portrait
            card: side.player.card
            size: Math.min(side.height - 44, side.width * 0.31)
            named: false
            x: side.turned ? parent.width - width - 16 : 16
            y: 14
            AvatarBoosterEffect { booster: side.booster }
            BoosterBadge { multiplier: side.booster?.multiplier ?? -1; size: 72; x: -26; y: parent.height - 52 }
        }
        NameText {
            id: name
            x: side.turned ? 16 : portrait.width + 24
            y: 6
            width: parent.width - portrait.width - 40
            height: 66
            text: side.player.card.name
            font.pixelSize: Theme.small
            lineHeight: 0.85
        }
        GameText {
            x: name.x
            width: name.width
            y: 65
            height: parent.height - 76
            text: Texts.number(side.player.score)
            font.pixelSize: 84
            wrapMode: Text.NoWrap
            style: Text.Outline
            styleColor: Theme.outline
        }
    }
}
