import QtQuick
import Brisundal.Kit

Item {
    component Cards: Carousel {
        width: parent.width
        height: 600
        autoScroll: false
        distanceBetweenItems: 400
        model: ["gem", "ticket", "gift", "trophy", "crown"]
    }
    Component {
        id: card
        Plate {
            required property string modelData
            width: 420
            height: 480
            ground: Theme.special
            Picture { name: parent.modelData; size: 300; anchors.centerIn: parent }
        }
    }

    Cards { delegate: card; y: 200; deselectedScale: 0.75; deselectedRotation: -8; deselectedAlpha: 0.5 }
    Cards { delegate: card; y: 900; infiniteScroll: false; showArrows: true; deselectedScale: 0.75 }
}
