import QtQuick
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Content

/** An album as a row of a list: its picture, and how full it is. One that ends glows and counts down. */
Tappable {
    id: item

    property var album ///< id, name, owned, count and, if it ends, end
    readonly property bool ends: album.end !== undefined

    objectName: "album" + album.id
    implicitWidth: 1000
    implicitHeight: 420
    onPressed: Sound.play("Click")

    background: Plate {
        ground: item.ends ? Theme.reward : Theme.special
        sunk: item.down ? 1 : 0
        Shine { visible: item.ends; z: 1 }
        RemotePicture {
            anchors { fill: parent; margins: 22; bottomMargin: 34 }
            kind: AssetLoader.AlbumBG
            number: item.album.id
            fillMode: Image.PreserveAspectCrop
        }
    }
    contentItem: Item {
        RemotePicture {
            id: logo
            y: 44
            anchors { left: parent.left; leftMargin: 40 }
            width: 320
            height: 320
            kind: AssetLoader.AlbumMainLogo
            number: item.album.id
        }
        Rectangle {
            y: 70
            anchors { left: logo.right; right: parent.right; leftMargin: Theme.gap; rightMargin: Theme.margin }
            height: 270
            radius: Theme.radiusSmall
            color: Qt.alpha(Theme.outline, 0.7)
            GameText {
                anchors { fill: parent; margins: Theme.gap; bottomMargin: 130 }
                text: Texts.of(item.album.name)
                font.pixelSize: Theme.large
            }
            GameProgress {
                y: 160
                anchors { left: parent.left; right: parent.right; margins: Theme.gap }
                height: 68
                value: item.album.owned
                total: item.album.count
                text: Texts.outOf(value, total) + "  " + Texts.of("collected")
            }
        }
        RemotePicture { anchors { right: parent.right; rightMargin: 20 } y: 16; width: 110; height: 110; kind: AssetLoader.AlbumMiniLogo; number: item.album.id }
        Picture {
            visible: !item.ends && item.album.owned === item.album.count
            anchors { left: parent.left; bottom: parent.bottom; margins: Theme.gap }
            name: "check"
            size: 130
        }
        CountDownLabel {
            anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 14 }
            targetTime: item.album.end ?? new Date(NaN)
        }
    }
}
