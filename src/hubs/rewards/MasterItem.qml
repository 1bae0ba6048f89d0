import QtQuick
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Content

/** A dice master in a grid. One that the player doesn't have stands in the dark. */
Tappable {
    id: item

    property int masterId
    property int albumId: -1 ///< its sign shows, if it is given
    property bool unlocked: true

    objectName: "master" + masterId
    implicitWidth: 240
    implicitHeight: 310
    scale: down ? 0.95 : 1
    onPressed: Sound.play("Click")

    contentItem: Item {
        RemotePicture {
            id: face
            width: parent.width
            height: width
            kind: AssetLoader.DiceMaster
            number: item.masterId
            opacity: item.unlocked ? 1 : 0.25
        }
        Picture { visible: !item.unlocked; anchors.centerIn: face; name: "lock"; size: face.width * 0.35 }
        Loader {
            active: item.albumId > 0
            opacity: item.unlocked ? 1 : 0.5
            anchors { left: parent.left; top: parent.top; margins: -6 }
            sourceComponent: RemotePicture { width: 76; height: 76; kind: AssetLoader.AlbumMiniLogo; number: item.albumId }
        }
        GameText {
            anchors { fill: parent; topMargin: face.height }
            text: Texts.of("master_" + item.masterId)
            color: item.unlocked ? Theme.text : Theme.textSoft
            font.pixelSize: Theme.tiny
            lineHeight: 0.75
        }
    }
}
