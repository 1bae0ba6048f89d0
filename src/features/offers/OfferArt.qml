import QtQuick
import Brisundal.Data
import Brisundal.Kit

/** An offer's picture in its light, with a seal that tells the discount. */
Item {
    id: art

    required property var offer
    property real sealSize: width * 0.42

    height: width

    Rays { size: art.width * 1.25; opacity: 0.7; anchors.centerIn: parent }
    Image { anchors.fill: parent; source: art.offer.picture; sourceSize: Qt.size(width, height); fillMode: Image.PreserveAspectFit }
    Picture {
        visible: art.offer.discount > 0
        name: "seal"
        size: art.sealSize
        anchors { horizontalCenter: parent.left; horizontalCenterOffset: art.width * 0.08; top: parent.top }
        rotation: -10

        Column {
            anchors.centerIn: parent
            spacing: -art.sealSize * 0.14
            GameText {
                width: art.sealSize * 0.74
                text: Texts.of("percent", art.offer.discount)
                font.pixelSize: art.sealSize * 0.3
                wrapMode: Text.NoWrap
            }
            GameText {
                width: art.sealSize * 0.74
                text: Texts.of("offer_discount")
                font.pixelSize: Math.max(26, art.sealSize * 0.16)
                wrapMode: Text.NoWrap
            }
        }
    }
}
