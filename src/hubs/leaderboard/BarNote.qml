import QtQuick
import Brisundal.Kit

/** In the bar below a ranking, where there is nothing to press: a picture and why not. */
Item {
    property alias picture: picture.name
    property alias text: words.text

    anchors.fill: parent

    Picture { id: picture; size: parent.height; anchors.left: parent.left }
    GameText {
        id: words
        anchors { left: picture.right; right: parent.right; leftMargin: Theme.gap }
        height: parent.height
        color: Theme.textSoft
        horizontalAlignment: Text.AlignLeft
    }
}
