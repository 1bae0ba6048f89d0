import QtQuick
import Brisundal.Kit
import Brisundal.Rewards

/** Something worth climbing for, and the level that holds it. */
Rectangle {
    id: special

    property alias card: prize.card
    property string words
    property string level

    width: 264
    height: 340
    radius: Theme.radiusSmall
    color: Qt.alpha(Theme.outline, 0.6)

    ResourceItem { id: prize; y: 14; anchors.horizontalCenter: parent.horizontalCenter; size: 140 }
    GameText { x: 8; y: 208; width: parent.width - 16; height: 56; text: special.words; font.pixelSize: Theme.tiny; wrapMode: Text.NoWrap }
    LevelBadge { y: 266; anchors.horizontalCenter: parent.horizontalCenter; size: 62; level: special.level }
}
