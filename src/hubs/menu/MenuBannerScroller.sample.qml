import QtQuick
import Brisundal.Kit
import Brisundal.Menu

Item {
    MenuBannerScroller {
        anchors.centerIn: parent
        width: 712
        height: 624
        model: ["trophy", "victory", "logo"]
        delegate: BannerCard {
            id: card
            required property string modelData
            ground: Theme.special
            Picture { name: card.modelData; size: 360; anchors.centerIn: parent }
        }
    }
}
