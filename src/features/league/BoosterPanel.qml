import QtQuick
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Menu
import Brisundal.League
import Brisundal.Rewards

/** Today's boosters, which rise over the ranking. A tap beside them lets them sink again. */
Item {
    id: panel

    property var league ///< an OnlineLeaderboard
    property real risen: league.choosing ? 1 : 0

    anchors.fill: parent
    visible: risen > 0
    enabled: risen === 1
    clip: true
    Behavior on risen { NumberAnimation { duration: Theme.quick; easing.type: Easing.OutCubic } }

    Rectangle {
        anchors.fill: parent
        color: Theme.shade
        opacity: 0.7 * panel.risen
        BackArea { dialog: panel.league; onClicked: panel.league.choosing = false; onBack: panel.league.choosing = false }
    }
    Plate {
        x: Theme.gap
        y: parent.height - (height + Theme.gap) * panel.risen
        width: parent.width - 2 * Theme.gap
        height: 600
        ground: Theme.dialog

        MouseArea { anchors.fill: parent }
        UserProfileItem {
            id: portrait
            card: OwnPlayerCard.card
            size: 140
            named: false
            anchors { left: parent.left; top: parent.top; margins: 44 }
            AvatarBoosterEffect { id: effect; booster: panel.league.cards[panel.league.chosen] }
        }
        GameText {
            anchors { left: portrait.right; right: gems.left; margins: 36 }
            y: 24
            height: 80
            text: Texts.of("booster")
            font.pixelSize: Theme.large
            horizontalAlignment: Text.AlignLeft
        }
        GameText {
            anchors { left: portrait.right; right: gems.left; margins: 36; rightMargin: 16 }
            y: 96
            height: 116
            text: Texts.of("booster_about")
            color: Theme.textSoft
            font.pixelSize: 34
            lineHeight: 0.8
            horizontalAlignment: Text.AlignLeft
        }
        HeaderCounter {
            id: gems
            objectName: "more gems"
            anchors { right: parent.right; top: parent.top; margins: 36 }
            width: 280
            picture: "gem"
            held: UserResourceManager.gem.amount
            onClicked: panel.league.onClickGemPlus()
        }
        Row {
            anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 44 }
            spacing: Theme.gap
            Repeater {
                id: cards
                model: panel.league.cards.length
                ExtraBooster {
                    required property int index
                    objectName: "booster" + index
                    width: Math.min(260, 1000 / cards.count - Theme.gap)
                    booster: panel.league.cards[index] ?? { multiplier: -1, gemCost: 0 }
                    selected: index === panel.league.chosen
                    onSelectedChanged: if (selected) effect.glow()
                    onClicked: panel.league.extraBoosterOnClick(index)
                }
            }
        }
    }
}
