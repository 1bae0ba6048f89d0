import QtQuick
import Brisundal.Kit
import Brisundal.Offers
import Brisundal.Rewards

/** All that is in an offer, on a tray. */
Rectangle {
    id: tray

    required property var offer
    property int size: 150 ///< of a reward, if all find room
    property bool namesChests: true
    readonly property real fitting: Math.max(80, Math.min(size, (width - Theme.gap) / offer.rewards.length / 1.36)) ///< amounts need their room

    height: size * 1.4 + 36
    radius: Theme.radius
    color: ground.edge
    border { width: 4; color: Qt.alpha(ground.rim, 0.6) }

    OfferGround { id: ground; colors: tray.offer.tray }
    Row {
        anchors.centerIn: parent
        spacing: tray.fitting * 0.36
        scale: Math.min(1, (tray.width - Theme.margin) / Math.max(1, width))
        Repeater {
            model: tray.offer.rewards
            ResourceItem {
                required property var modelData
                card: modelData
                size: tray.fitting
                labelled: tray.namesChests || !card.chest
            }
        }
    }
}
