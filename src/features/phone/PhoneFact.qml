import QtQuick
import Brisundal.Kit

/** Something that the studio knows of the player, under its name. */
Plate {
    id: fact

    property string label
    property string value

    width: parent.width
    height: 140
    ground: Theme.bar
    depth: 0

    GameText { x: Theme.gap; y: 10; width: parent.width - 2 * x; height: 48; text: fact.label; color: Theme.textSoft; font.pixelSize: Theme.tiny }
    GameText { x: Theme.gap; y: 54; width: parent.width - 2 * x; height: 76; text: fact.value; color: Theme.highlight; wrapMode: Text.NoWrap; elide: Text.ElideRight }
}
