import QtQuick
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Rewards

/** A booster to choose, and what it costs. */
Tappable {
    id: card

    property var booster ///< a BoosterCard
    property bool selected

    implicitWidth: 226
    implicitHeight: 310
    scale: selected ? 1.05 : 1
    onPressed: Sound.play("Click")
    Behavior on scale { NumberAnimation { duration: Theme.quick; easing.type: Easing.OutBack } }

    background: Plate {
        id: plate
        ground: card.selected ? Theme.reward : Theme.panel
        radius: 36
        sunk: card.down ? 1 : 0
    }
    contentItem: Item {
        BoosterBadge {
            multiplier: card.booster.multiplier
            size: Math.min(176, card.width - 30)
            anchors.horizontalCenter: parent.horizontalCenter
            y: 20 + plate.surfaceY
        }
        Row {
            anchors.horizontalCenter: parent.horizontalCenter
            y: 216 + plate.surfaceY
            spacing: 8
            Picture { visible: card.booster.gemCost > 0; name: "gem"; size: 60 }
            GameText {
                height: 60
                text: card.booster.gemCost > 0 ? Texts.number(card.booster.gemCost) : Texts.of("free")
                color: plate.ground.text
                font.pixelSize: 40
                fontSizeMode: Text.FixedSize
                wrapMode: Text.NoWrap
            }
        }
        Picture { visible: card.selected; name: "check"; size: 64; y: -18; anchors { right: parent.right; rightMargin: -10 } }
    }
}
