import QtQuick
import Brisundal.Data
import Brisundal.Kit

/** How many ranks the player has gained or lost since the last look. */
Rectangle {
    id: change

    property int gained
    readonly property Ground ground: gained > 0 ? Theme.go : Theme.stop

    width: line.width + 28
    height: 44
    radius: 22
    color: Theme.outline
    border { width: 3; color: ground.rim }

    Row {
        id: line
        anchors.centerIn: parent
        spacing: 4
        Picture { name: "play"; size: 28; rotation: change.gained > 0 ? -90 : 90; anchors.verticalCenter: parent.verticalCenter }
        GameText {
            height: 44
            text: Texts.number(Math.abs(change.gained))
            color: change.gained > 0 ? Theme.good : Theme.bad
            font.pixelSize: Theme.tiny
            fontSizeMode: Text.FixedSize
            wrapMode: Text.NoWrap
        }
    }
}
