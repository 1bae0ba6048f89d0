import QtQuick
import Brisundal.Kit
import Brisundal.Offers
import Brisundal.Rewards

/** All that is in an offer, on a tray. */
Rectangle {
    id: tray

    required property var offer
    property int size: 150 ///< of a reward
    property bool namesChests: true

    height: size * 1.4 + 36
    radius: Theme.radius
    color: ground.edge
    border { width: 4; color: Qt.alpha(ground.rim, 0.6) }

    OfferGround { id: ground; colors: tray.offer.tray }
    Row {
        anchors.centerIn: parent
        spacing: tray.size * 0.36
        scale: Math.min(1, (tray.width - spacing - Theme.gap) / Math.max(1, width))
        Repeater {
            model: tray.offer.rewards
            ResourceItem {
                required property var modelData
                card: modelData
                size: tray.size
                labelled: tray.namesChests || !card.chest
            }
        }
    }
}
