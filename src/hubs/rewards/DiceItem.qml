import QtQuick
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Content

/** A dice cover in a grid. */
Tappable {
    id: item

    property int diceId
    property bool equipped: false

    objectName: "cover" + diceId
    implicitWidth: 240
    implicitHeight: 310
    onPressed: Sound.play("Click")

    background: Plate { ground: item.equipped ? Theme.go : Theme.panel; radius: 32; sunk: item.down ? 1 : 0 }
    contentItem: Item {
        RemotePicture { x: (parent.width - width) / 2; y: 20; width: 190; height: 190; kind: AssetLoader.CoverIcon; number: item.diceId }
        GameText {
            anchors { fill: parent; margins: 12; topMargin: 212; bottomMargin: 18 }
            text: Texts.of("cover_" + item.diceId)
            color: item.background.ground.text
            font.pixelSize: Theme.tiny
            lineHeight: 0.8
        }
        Picture { visible: item.equipped; name: "check"; size: 72; y: -14; anchors { right: parent.right; rightMargin: -16 } }
    }
}
