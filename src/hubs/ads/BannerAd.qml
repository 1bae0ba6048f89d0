import QtQuick
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Ads

/** A native ad among a screen's own things: `BannerAd { placement: Ads.BannerAdTournaments }`. Without one it takes no room. */
Tappable {
    id: banner

    property alias placement: holder.placement
    property var ad: holder.shown

    objectName: "banner ad"
    visible: ad.title !== undefined
    implicitWidth: 984
    implicitHeight: visible ? 200 : 0
    weighty: true // it leads out of the game
    onClicked: holder.click()

    BannerHolder { id: holder }

    background: Plate { ground: Theme.paper; radius: Theme.radiusSmall }
    contentItem: Item {
        Picture {
            id: icon
            y: 22
            anchors { left: parent.left; leftMargin: Theme.gap }
            size: 144
            source: banner.ad.icon ?? ""
        }
        Column {
            y: 14
            anchors { left: icon.right; right: action.left; margins: Theme.gap }
            GameText {
                width: parent.width
                height: 64
                text: banner.ad.title ?? ""
                color: Theme.paper.text
                horizontalAlignment: Text.AlignLeft
                elide: Text.ElideRight
            }
            GameText {
                width: parent.width
                height: 96
                text: banner.ad.description ?? ""
                color: Theme.paper.text
                font { pixelSize: Theme.tiny; weight: Font.Medium }
                horizontalAlignment: Text.AlignLeft
                elide: Text.ElideRight
            }
        }
        Plate {
            id: action
            y: 68
            anchors { right: parent.right; rightMargin: Theme.gap }
            width: 250
            height: 100
            radius: Theme.radiusSmall
            ground: Theme.neutral
            sunk: banner.down ? 1 : 0
            GameText {
                anchors { fill: parent; margins: 12; topMargin: 0 }
                text: banner.ad.callToAction ?? ""
                font.pixelSize: Theme.small
                elide: Text.ElideRight
            }
        }
        GameText {
            anchors { bottom: action.top; bottomMargin: 8; horizontalCenter: action.horizontalCenter }
            text: Texts.of("ad_label")
            color: Theme.disabled.high
            font.pixelSize: 28
        }
    }
}
